#pragma once

namespace game {

struct Context;

// Both skip what is already registered.
void RegisterFacilities(Context& context);
void RegisterServices(Context& context);
// Call it once the services have opened the bridges to the store and to the mediation.
void StartPaymentReports(Context& context);

// Runs once for each process, and includes `AfreshService`.
void InitServices(Context& context);
// Runs at start-up and at each restart.
void AfreshService(Context& context);

}  // namespace game
