#pragma once

#include <string>

#include "analytics/trackers/adjust_event_invoker.h"
#include "engine/core/component.h"

namespace game {

// Measures active play time for a rewards partner, and reports it every few minutes.
class MistplayEvent : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("eventVersion", eventVersion), f("eventDelay", eventDelay), f("eventToken", eventToken); }
  void Start() override;
  void Update() override;

 private:
  void SendEvent() const;

  std::string eventVersion = "2", eventToken;
  int eventDelay = 300;  // active seconds between events

  AdjustEventInvoker invoker{scene};
  std::string sessionId;
  bool active = false;
  double lastActive = 0, timer = 0, nextEvent = 0;
};

}  // namespace game
