#pragma once

#include <string>

#include "engine/core/ordered_map.h"

namespace engine {
class Scene;
}

namespace game {

// The native agent of the attribution back end.
class AdjustEventInvoker {
 public:
  explicit AdjustEventInvoker(engine::Scene& scene) : scene(scene) {}

  void TrackEvent(const std::string& token) const;
  // The agent takes no parameters, so these only reach the log.
  void TrackEventWithParams(const std::string& token, const engine::OrderedMap<std::string, std::string>& dict) const;

 private:
  engine::Scene& scene;
};

}  // namespace game
