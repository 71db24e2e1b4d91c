#pragma once

namespace game {

struct Context;

// Both skip what is already registered.
void RegisterFacilities(Context& context);
void RegisterServices(Context& context);
// Once the services have opened the bridges to the store and to the mediation.
void StartPaymentReports(Context& context);

// Once for each process; includes the next.
void InitServices(Context& context);
// At start-up and at each restart.
void AfreshService(Context& context);

}  // namespace game
