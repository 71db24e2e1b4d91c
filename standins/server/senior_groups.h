#pragma once

#include "standins/server/routes.h"
#include "standins/server/users.h"

// Groups that last a day and rank their members by the order of joining.
namespace standins {

// The user's groups, as a launch lists them.
Json SeniorGroupRows(World& world, const User& user);
// Call it when the user is deleted.
void RemoveFromSeniorGroups(World& world, const User& user);

void AddSeniorGroupRoutes(Routes& routes);

}  // namespace standins
