#include "analytics/tracker.h"

#include "analytics/trackers/tracker_adjust.h"

namespace game {

void Tracker::Initialize() {
  attribution = std::make_unique<analytics::TrackerAdjust>(context);
  trackers = {attribution.get(), &ombrix};
  for (TrackerBase* tracker : trackers) tracker->Initialize();
}

void Tracker::TrackEvent(const std::string& eventName, const std::vector<std::string>& details) {
  for (TrackerBase* tracker : trackers) tracker->TrackEvent(eventName, details);
}

}  // namespace game
