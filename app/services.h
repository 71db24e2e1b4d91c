#pragma once

#include <string_view>

namespace game {

struct Context;

// Both leave alone what is registered already.
void RegisterFacilities(Context& context);
void RegisterServices(Context& context);

// Whether the class of that name is a facility rather than a service.
bool IsFacility(std::string_view name);

// Once for each process; includes the next.
void InitServices(Context& context);
// At start-up and at each restart.
void AfreshService(Context& context);

}  // namespace game
