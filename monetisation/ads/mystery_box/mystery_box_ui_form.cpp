#include "monetisation/ads/mystery_box/mystery_box_ui_form.h"

#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "events/common/event_steps.h"
#include "frame/constants/ad_placements.h"
#include "monetisation/ads/advertising_services.h"
#include "monetisation/ads/mystery_box/mystery_box_services.h"
#include "monetisation/analytics/tracker_extension.h"

namespace game {

void MysteryBoxUIForm::Create() {
  OnButton("_Open", [this] { WatchVideo(); });
  OnButton("_Close", [this] { OnClose(); });
}

void MysteryBoxUIForm::Init() {
  continuation = ThenNextPopUp(context);
  TrackerExtension::TrackAdShowButton(context, ProConst::AD_PAGE_MYSTERYREWARDS);
}

void MysteryBoxUIForm::WatchVideo() {
  const auto close = [form = engine::Ref(*this)] {
    if (form) form->OnClose();
  };
  const auto onVideoRewarded = [&context = context, close](const AdSdkData&) {
    context.Get<MysteryBoxServices>().ReceiveReward([&context, close] {
      close();
      context.scene.log.Info("获得奖励");
    });
  };
  TrackerExtension::TrackAdClickButton(context, ProConst::AD_PAGE_MYSTERYREWARDS);
  context.Get<AdvertisingServices>().ShowVideo(ProConst::AD_PAGE_MYSTERYREWARDS, onVideoRewarded, close);
}

}  // namespace game
