#include "features/teams/events/team_event.h"

#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "frame/time/windows.h"
#include "kit/guide/guide_mrg.h"

namespace game {

bool MayTakePart(const Context& context, int startLevel) {
  return context.Get<GuideMrg>().IsTeamGuide() && context.Get<AllLevelData>().CurrentMaxLevel() >= startLevel;
}

engine::UtcTime WeekOfContest(engine::UtcTime date, int end) {
  return TimeMgr::FirstDayWeek(engine::AddSeconds(date, kSecondsPerWeek / 2 - end));
}

void TrackTeamEvent(Context& context, const char* event, const char* service, std::vector<std::string> details) {
  LevelReport(context).NewestLevel().Add(service).AddEach(details).Send(event);
}

}  // namespace game
