#pragma once

#include <memory>
#include <string>
#include <vector>

#include "analytics/trackers/tracker_ombrix.h"
#include "engine/core/event.h"
#include "frame/context.h"

namespace game {

// Hands each analytics event to the attribution back end and then to the publisher's.
class Tracker {
 public:
  explicit Tracker(Context& context) : context(context) {}

  // Events that are tracked before this reach nobody.
  void Initialize();

  // What a detail means depends on its position. event_catalogue.cpp lists the meanings.
  void TrackEvent(const std::string& eventName, const std::vector<std::string>& details);
  // For user properties, and for events that attribution must not hear of.
  TrackerOmbrix& Ombrix() { return ombrix; }

  // For tools and tests: every event, by either way, and whether or not a back end takes it.
  TrackerOmbrix::Tracked tracked;

 private:
  Context& context;
  std::unique_ptr<TrackerBase> attribution;
  TrackerOmbrix ombrix{context, tracked};
  std::vector<TrackerBase*> trackers;
};

}  // namespace game
