#include "features/wheel/turntable_activity_entrance.h"

#include "features/wheel/names.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/wheel/turntable_activity_ui_form.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"
#include "payment/ads/advertising_services.h"

namespace game {

void TurntableActivityEntrance::Init() {
  RefreshOn(ProConst::TURNTABLE_ACTIVITY_UPDATE);
  RefreshOn(ProConst::MAIN_UI_FORM_DISPKAY);
  ReceiveMessage(ProConst::TURNTABLE_ACTIVITY_FREENUM, [this](int) { Refresh(); });
  ReceiveMessage(ProConst::AD_LOAD_SUCCEEDED, [this](const std::string&) { Refresh(); });
}

void TurntableActivityEntrance::Refresh() {
  const bool unlocked = context.Get<TurntableActivityServices>().IsUnlocked();
  SetShown(unlocked);
  SetRedDot(unlocked && CanSpin());
}

bool TurntableActivityEntrance::CanSpin() const {
  const auto& wheel = context.Get<TurntableActivityServices>();
  if (wheel.GetFreeNum() == 0) return true;
  return wheel.GetADNum() < TurntableActivityServices::kVideosADay &&
         context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_SPIN) && wheel.CooldownLeft() <= 0;
}

void TurntableActivityEntrance::OnEntrance() { ShowForm<TurntableActivityUIForm>(context); }

}  // namespace game
