#include "app/level_steps.h"

#include "analytics/reporters/level_end_tracking.h"
#include "analytics/tracker_extension.h"
#include "data/eliminate_data.h"
#include "features/chests/chest_services.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/ranking/leaderboard_services.h"
#include "features/remove_ads/remove_ads_services.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/topics.h"
#include "frame/context.h"
#include "levelflow/eliminate_services.h"
#include "payment/ads/level_end_interstitial.h"

namespace game {
namespace {

struct WinStep {
  WinMoment moment;
  void (*run)(Context& context, const LevelWon& win);
};

constexpr WinStep kWinSteps[] = {
    {WinMoment::Counted, [](Context& c, auto& win) { c.Get<WinStreakServices>().OnGameWin(win.newLevel); }},
    {WinMoment::StarsKnown,
     [](Context& c, auto& win) { c.Get<StarChestServices>().AddLevelChestNum(win.starsBefore, win.starsNow); }},
    {WinMoment::NextLevelKnown,
     [](Context& c, auto& win) { c.Get<ThirdOrderActivityServices>().Victory(win.opensNext); }},
    {WinMoment::ProgressSaved, [](Context& c, auto&) { c.Get<LeaderboardServices>().UpdateSelf(); }},
};

using EndStep = void (*)(Context& context, const EliminateGameFinishData& end);

constexpr EndStep kEndSteps[] = {
    [](Context& c, auto& end) {
      if (!end.IsWin) TrackLoss(c, end.UtterFailed);
    },
    [](Context& c, auto& end) {
      if (OfferInterstitial(c, end) && end.IsWin) c.Get<RemoveAdsServices>().AddNum();
    },
    [](Context& c, auto& end) { c.Get<EliminateServices>().LeaveLevel(end); },
    [](Context& c, auto&) { TrackerExtension::TrackUserResources(c); },
};

}  // namespace

void OnLevelWon(Context& context, WinMoment moment, const LevelWon& win) {
  for (const WinStep& step : kWinSteps) {
    if (step.moment == moment) step.run(context, win);
  }
}

Subscription FollowLevelEnds(Context& context) {
  return context.messages.AddMsgListener(ProConst::MESSAGE_FINISH_ELIMINATE_GAME,
                                         [&context](const EliminateGameFinishData& end) {
                                           for (const EndStep step : kEndSteps) step(context, end);
                                         });
}

}  // namespace game
