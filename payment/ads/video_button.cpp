#include "payment/ads/video_button.h"

#include "frame/constants/topics.h"
#include "frame/effects/put_grey.h"
#include "frame/time/time_mgr.h"
#include "payment/ads/advertising_services.h"

namespace game {

void VideoButton::Follow(engine::Object& button, std::string placement) {
  shown = button;
  page = std::move(placement);
  loaded = context.messages.AddMsgListener(ProConst::AD_LOAD_SUCCEEDED, [this](const std::string&) { Look(); });
  Look();
}

void VideoButton::Stop() {
  loaded = {};
  cooldown.End();
  shown = nullptr;
}

void VideoButton::Look() {
  if (!shown) return Stop();
  AdvertisingServices& ads = context.Get<AdvertisingServices>();
  const bool ready = ads.HasVideo(page);
  (ready ? PutGrey::SetImagesToNormal : PutGrey::SetImagesToGray)(shown, /*includeInactive=*/true);
  const float wait = ready ? 0 : ads.GetAdvertisingLeftSeconds(page);
  cooldown = wait > 0 ? context.time.HoldTimer(context.time.SetTimeout(wait, [this] { Look(); })) : engine::Hold();
}

}  // namespace game
