#pragma once

#include "standins/server/routes.h"
#include "standins/server/users.h"

namespace standins {

// Adds two values: the seconds until it is worth asking again, and the rows of each category.
void AddLeaderboards(Reply& reply, World& world, const User& user, std::vector<int> categories);

void AddLeaderboardRoutes(Routes& routes);

}  // namespace standins
