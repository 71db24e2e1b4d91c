#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "analytics/trackers/adjust_event_invoker.h"
#include "analytics/trackers/attribution_rules.h"
#include "analytics/trackers/tracker_base.h"

namespace game {
struct Context;
}

// This has a namespace of its own because `game::TrackerAdjust` is a sheet.
namespace game::analytics {

// The attribution back end. It gets only tokens: those of the rows of TrackEventData::Adjust whose conditions an event
// meets.
class TrackerAdjust : public TrackerBase {
 public:
  explicit TrackerAdjust(Context& context);

  void Initialize() override;
  void TrackEvent(const std::string& eventName, const std::vector<std::string>& details) override;

 private:
  void AddRow(const TrackEventData::Adjust& row);
  void InternalTrackEvent(const AdjustEventInfo& eventInfo);

  Context& context;
  AdjustEventInvoker invoker;
  // The condition type of each event's last row. The event's rows of other types don't count.
  std::unordered_map<std::string, int> conditionTypeMap;
  std::unordered_map<std::string, std::vector<AdjustEventInfo>> eventInfoMap;
};

}  // namespace game::analytics
