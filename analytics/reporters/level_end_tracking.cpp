#include "analytics/reporters/level_end_tracking.h"

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/tracker_extension.h"
#include "deriz/eliminate.h"
#include "frame/constants/analytics_names.h"
#include "frame/hooks.h"

namespace game {

void TrackLoss(Context& context, bool utter) {
  GameTrackData& counters = context.Get<GameTrackData>();
  auto counting = context.store.Transaction();
  counters.LoseLevelTimes.Add(1);
  counters.LoseLevelTimesDaily.Add(1);
  counters.ContinueWinTimes.Set(0);
  counters.ContinueFailTimes.Add(1);
  counting.Commit();
  TrackerExtension::TrackFinishLevelEvent(context);

  const int total = context.eliminate.GetTargetTotalCount();
  LevelReport report(context);
  report.Head().Blank(4).PreProps().BoosterUses().Add(total - context.eliminate.GetCurrentTargetCount());
  report.PlayTimes().Continues().Retries().Add(total).Coins().Payer().Add(context.hooks.continueOfferPrice());
  report.AlmostWon().Activity().Add(utter).Send(ProConst::TRACK_DUNGEON_FAIL);
}

}  // namespace game
