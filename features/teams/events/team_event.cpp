#include "features/teams/events/team_event.h"

#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "kit/guide/guide_mrg.h"

namespace game {

bool MayTakePart(const Context& context, int startLevel) {
  return context.Get<GuideMrg>().IsTeamGuide() && context.Get<AllLevelData>().CurrentMaxLevel() >= startLevel;
}

void TrackTeamEvent(Context& context, const char* event, const char* service, std::vector<std::string> details) {
  LevelReport(context).NewestLevel().Add(service).AddEach(details).Send(event);
}

}  // namespace game
