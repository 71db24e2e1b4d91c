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

// In `game` itself the name belongs to a sheet.
namespace game::analytics {

// The attribution back end. It hears only the tokens of the rows of TrackEventData::Adjust that an event meets.
class TrackerAdjust : public TrackerBase {
 public:
  explicit TrackerAdjust(Context& context);

  void Initialize() override;
  void TrackEvent(const std::string& eventName, const std::vector<std::string>& details) override;

 private:
  void File(const TrackEventData::Adjust& row);
  void InternalTrackEvent(const AdjustEventInfo& eventInfo);

  Context& context;
  AdjustEventInvoker invoker;
  std::unordered_map<std::string, int> conditionTypeMap;  // An event's last row says which of its rows count.
  std::unordered_map<std::string, std::vector<AdjustEventInfo>> eventInfoMap;
};

}  // namespace game::analytics
