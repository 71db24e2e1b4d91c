#include "analytics/trackers/adjust_event_invoker.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"

namespace game {

void AdjustEventInvoker::TrackEvent(const std::string& token) const {
  scene.devices.platform.Call("com.tavrin.adjust.AdjustAgent", "trackEvent", {token});
}

void AdjustEventInvoker::TrackEventWithParams(const std::string& token,
                                              const engine::OrderedMap<std::string, std::string>& dict) const {
  std::vector<std::string> pairs;
  for (const auto& [key, value] : dict) pairs.push_back(key + '#' + value);
  scene.log.Info(engine::Format("adjust->{0}, {1}", token, engine::Join(pairs, ";")));
}

}  // namespace game
