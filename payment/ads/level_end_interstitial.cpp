#include "payment/ads/level_end_interstitial.h"

#include "data/eliminate_data.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/constants/ad_placements.h"
#include "frame/context.h"
#include "payment/ads/advertising_services.h"

namespace game {

bool OfferInterstitial(Context& context, const EliminateGameFinishData& end) {
  AdvertisingServices& ads = context.Get<AdvertisingServices>();
  const char* page = end.IsWin ? ProConst::AD_PAGE_SUCCESS : ProConst::AD_PAGE_FAIL;
  ads.OnAdvertisingWillDisplay(page);
  if (!end.IsWin) context.scene.log.Info("游戏失败");
  if (!ads.HasInterstitial(page) || !(end.IsWin || end.UtterFailed)) return false;
  ads.ShowInterstitial(page);
  return true;
}

}  // namespace game
