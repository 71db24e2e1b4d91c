#include "kit/rewards/doubling_video.h"

#include "analytics/tracker_extension.h"
#include "data/gift_configure_data.h"
#include "frame/forms/base_ui_form.h"
#include "payment/ads/advertising_services.h"

namespace game {

void DoublingVideo::Offer(const GiftContent& reward, std::string page) {
  secondCopy = std::make_shared<GiftContent>(reward);
  placement = std::move(page);
}

void DoublingVideo::ReportButton() const { TrackerExtension::TrackAdShowButton(context, placement); }

void DoublingVideo::ReportClick() const { TrackerExtension::TrackAdClickButton(context, placement); }

void DoublingVideo::Watch() {
  const auto rewarded = [this, &context = context, stillThere = engine::Ref(form), reason = form.Name(),
                         due = secondCopy, mine = showing](const AdSdkData&) {
    const GiftContent earned = std::exchange(*due, {});
    if (earned.empty()) return;
    const bool onShow = stillThere && showing == mine;
    context.Get<GiftConfigureData>().ReceiveGift(earned, reason, /*sendMessage=*/!onShow);
    if (onShow) doubled();
  };
  context.Get<AdvertisingServices>().ShowVideo(placement, rewarded, nullptr);
}

}  // namespace game
