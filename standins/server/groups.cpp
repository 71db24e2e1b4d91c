#include "standins/server/groups.h"

namespace standins {

void RemoveFromGroups(World&, const User&) {}

void AddGroupRoutes(Routes&) {}

}  // namespace standins
