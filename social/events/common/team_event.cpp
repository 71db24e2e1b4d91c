#include "social/events/common/team_event.h"

#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "home/guide_mrg.h"
#include "monetisation/analytics/tracker.h"

namespace game {

bool MayTakePart(const Context& context, int startLevel) {
  return context.Get<GuideMrg>().IsTeamGuide() && context.Get<AllLevelData>().CurrentMaxLevel() >= startLevel;
}

void TrackTeamEvent(const Context& context, const char* event, const char* service, std::vector<std::string> details) {
  details.insert(details.begin(), {engine::ToText(context.Get<AllLevelData>().CurrentMaxLevel()), service});
  context.Get<Tracker>().TrackEvent(event, details);
}

}  // namespace game
