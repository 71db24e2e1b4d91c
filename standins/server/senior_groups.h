#pragma once

#include "standins/server/routes.h"
#include "standins/server/users.h"

// Groups that last a day and rank their members by the order of joining.
namespace standins {

// The user's, as a launch lists them.
Json SeniorGroupRows(World& world, const User& user);
// The user is being deleted.
void RemoveFromSeniorGroups(World& world, const User& user);

void AddSeniorGroupRoutes(Routes& routes);

}  // namespace standins
