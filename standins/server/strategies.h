#pragma once

#include "standins/server/routes.h"
#include "standins/server/users.h"

namespace standins {

// The end of the season of the pass that runs at this time.
int64_t SeasonEnd(int64_t time);
// What a launch hands the user.
Json StrategyRows(World& world, const User& user);

void AddStrategyRoutes(Routes& routes);

}  // namespace standins
