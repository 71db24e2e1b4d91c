#include "standins/phone/phone.h"

#include <stdexcept>

#include "engine/core/scene.h"

namespace standins {
namespace {

using Value = engine::Platform::Value;

// The analytics: attribution, the publisher's data, and advertising revenue.
constexpr const char* kAgentsThatOnlyListen[] = {"com.tavrin.adjust.AdjustAgent",
                                                 "com.tavrin.brisco.BQDataAgentInvoker", "RevenueEvents"};

Value UntouchedClock(std::string_view method, std::span<const Value>) {
  if (method == "vtcTimestampOffset") return std::string("0");
  return method == "vtcUsingDeviceTime" ? Value(true) : Value();
}

}  // namespace

void PhoneSettings::SetRemote(std::string_view assignment) {
  const size_t at = assignment.find('=');
  if (at == std::string_view::npos) throw std::runtime_error("a remote parameter is given as KEY=TEXT");
  remote[std::string(assignment.substr(0, at))] = assignment.substr(at + 1);
}

Phone::Phone(engine::Scene& scene, PhoneSettings settings)
    : sheet(scene, settings.byHand),
      utility(scene, sheet, std::move(settings.remote)),
      ads(scene, sheet),
      crashes(scene.devices.platform),
      store(scene, sheet),
      apple(scene.devices.platform, sheet) {
  engine::Platform& platform = scene.devices.platform;
  platform.SetAgent("currentActivity", [this](std::string_view method, auto) {
    if (method == "closeSplashView") Start();
    return Value();
  });
  platform.SetAgent("com.orvelin.parvessa.Parvessa", UntouchedClock);
  for (const char* agent : kAgentsThatOnlyListen) platform.SetAgent(agent, [](auto, auto) { return Value(); });
}

void Phone::Start() {
  utility.Start();
  ads.Start();
}

}  // namespace standins
