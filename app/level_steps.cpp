#include "app/level_steps.h"

#include "analytics/reporters/level_end_tracking.h"
#include "analytics/tracker_extension.h"
#include "data/eliminate_data.h"
#include "features/remove_ads/remove_ads_services.h"
#include "frame/constants/topics.h"
#include "frame/context.h"
#include "levelflow/eliminate_services.h"
#include "payment/ads/level_end_interstitial.h"

namespace game {
namespace {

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

Subscription FollowLevelEnds(Context& context) {
  return context.messages.AddMsgListener(ProConst::MESSAGE_FINISH_ELIMINATE_GAME,
                                         [&context](const EliminateGameFinishData& end) {
                                           for (const EndStep step : kEndSteps) step(context, end);
                                         });
}

}  // namespace game
