/*
 * Decides whether a team event is open to the player and reports such events to analytics.
 */
#include "social/events/common/team_event.h"

#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "home/guide_mrg.h"
#include "monetisation/analytics/level_report.h"

namespace game {

// Both conditions must hold, and the start level itself counts: with startLevel 20, a newest level
// of 20 passes and 19 does not.
bool MayTakePart(const Context& context, int startLevel) {
  return context.Get<GuideMrg>().IsTeamGuide() && context.Get<AllLevelData>().CurrentMaxLevel() >= startLevel;
}

void TrackTeamEvent(Context& context, const char* event, const char* service, std::vector<std::string> details) {
  LevelReport(context).NewestLevel().Add(service).AddEach(details).Send(event);
}

}  // namespace game
