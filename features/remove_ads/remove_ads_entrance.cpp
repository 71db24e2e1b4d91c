#include "features/remove_ads/remove_ads_entrance.h"

#include "features/remove_ads/remove_ads_services.h"
#include "features/remove_ads/remove_ads_ui_form.h"

namespace game {
namespace {

constexpr int kNoAdsText = 10800;

}  // namespace

void RemoveAdsEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_REMOVE_ADS);
  countdown->ShowLabel(kNoAdsText);
}

void RemoveAdsEntrance::Refresh() { SetShown(context.Get<RemoveAdsServices>().IsOpen()); }

void RemoveAdsEntrance::OnEntrance() { RemoveAdsUIForm::Show(context); }

}  // namespace game
