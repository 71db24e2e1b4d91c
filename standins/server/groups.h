#pragma once

#include "standins/server/routes.h"
#include "standins/server/users.h"

namespace standins {

// Call it when the user is deleted.
void RemoveFromGroups(World& world, const User& user);

void AddGroupRoutes(Routes& routes);

}  // namespace standins
