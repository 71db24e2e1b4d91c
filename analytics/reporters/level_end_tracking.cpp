#include "analytics/reporters/level_end_tracking.h"

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/tracker_extension.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/sheets/offers.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/remove_ads/remove_ads_services.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/analytics_names.h"
#include "levelflow/continues/resurrection_activity_services.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

// Of the pack that stood beside the continue; empty if none did.
std::string OfferPrice(Context& context) {
  const auto* offer = context.tables.Get<Shop::Sheet1>(context.Get<ResurrectionActivityServices>().GetId());
  const GiftData* gift = offer ? context.Get<GiftConfigureData>().GetShopExcelData(offer->Propid) : nullptr;
  return gift ? engine::ToText(gift->Price) : "";
}

void LoseGame(Context& context, bool is_utter_failed) {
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
  report.PlayTimes().Continues().Retries().Add(total).Coins().Payer().Add(OfferPrice(context));
  report.AlmostWon().Activity().Add(is_utter_failed).Send(ProConst::TRACK_DUNGEON_FAIL);
}

void OfferInterstitialAfterWin(Context& context) {
  AdvertisingServices& ads = context.Get<AdvertisingServices>();
  ads.OnAdvertisingWillDisplay(ProConst::AD_PAGE_SUCCESS);
  if (!ads.HasInterstitial(ProConst::AD_PAGE_SUCCESS)) return;
  ads.ShowInterstitial(ProConst::AD_PAGE_SUCCESS);
  context.Get<RemoveAdsServices>().AddNum();
}

void OfferInterstitialAfterLoss(Context& context, bool utter) {
  AdvertisingServices& ads = context.Get<AdvertisingServices>();
  ads.OnAdvertisingWillDisplay(ProConst::AD_PAGE_FAIL);
  context.scene.log.Info("游戏失败");
  if (ads.HasInterstitial(ProConst::AD_PAGE_FAIL) && utter) ads.ShowInterstitial(ProConst::AD_PAGE_FAIL);
}

}  // namespace

void TrackLevelEnd(Context& context, const EliminateGameFinishData& end) {
  if (end.IsWin) {
    OfferInterstitialAfterWin(context);
  } else {
    LoseGame(context, end.UtterFailed);
    OfferInterstitialAfterLoss(context, end.UtterFailed);
  }
  if (end.IsWin || end.UtterFailed) context.temporary.IsInLevel = false;  // After a continue the level goes on.
  TrackerExtension::TrackUserResources(context);
}

}  // namespace game
