#include "features/mystery_box/mystery_box_ui_form.h"

#include "analytics/tracker_extension.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/mystery_box/mystery_box_services.h"
#include "frame/constants/ad_placements.h"
#include "payment/ads/advertising_services.h"

namespace game {

void MysteryBoxUIForm::Create() {
  OnButton("_Open", [this] { WatchVideo(); });
  OnButton("_Close", [this] { OnClose(); });
}

void MysteryBoxUIForm::Init() {
  TrackerExtension::TrackAdShowButton(context, ProConst::AD_PAGE_MYSTERYREWARDS);
  videoButton.Follow(Bind("_Open"), ProConst::AD_PAGE_MYSTERYREWARDS);
}

void MysteryBoxUIForm::WatchVideo() {
  const auto close = [form = engine::Ref(*this)] {
    if (form) form->OnClose();
  };
  // The box goes as its prize comes.
  const auto onVideoRewarded = [&context = context, form = engine::Ref(*this)](const AdSdkData&) {
    context.Get<MysteryBoxServices>().ReceiveReward([&context, next = form ? form->HandOver() : Action()] {
      if (next) next();
      context.scene.log.Info("获得奖励");
    });
  };
  TrackerExtension::TrackAdClickButton(context, ProConst::AD_PAGE_MYSTERYREWARDS);
  context.Get<AdvertisingServices>().ShowVideo(ProConst::AD_PAGE_MYSTERYREWARDS, onVideoRewarded, close);
}

}  // namespace game
