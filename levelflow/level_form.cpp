#include "levelflow/level_form.h"

#include "analytics/tracker_extension.h"
#include "engine/core/scene.h"
#include "engine/ui/rect.h"
#include "frame/sound_mgr.h"
#include "levelflow/board_lock.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr float kWidthWithoutVideo = 300;
constexpr double kSecondsToLookUp = 0.5;

}  // namespace

void LevelForm::Enabled() {
  boardLock = context.Get<BoardLock>().Take();
  shownAt = scene.clock.Stepped();
}

void LevelForm::OnTap(engine::Object& button, std::function<void()> action) const {
  RigisterButtonObjectEvent(button, [this, action = std::move(action)] {
    if (context.Get<AdvertisingServices>().IsVideoOnItsWay()) return;
    Click();
    action();
  });
}

void LevelForm::OnPayingTap(engine::Object& button, std::function<void()> action) const {
  OnTap(button, [this, action = std::move(action)] {
    if (scene.clock.Stepped() >= shownAt + kSecondsToLookUp) action();
  });
}

std::function<void()> LevelForm::WhileAlive(std::function<void()> action) {
  return [form = engine::Ref(*this), action = std::move(action)] {
    if (form) action();
  };
}

void LevelForm::ShowVideo(const char* placement, std::function<void()> rewarded) {
  TrackerExtension::TrackAdClickButton(context, placement);
  context.Get<AdvertisingServices>().ShowVideo(
      placement, [action = WhileAlive(std::move(rewarded))](const AdSdkData&) { action(); }, nullptr);
}

void LevelForm::OfferVideo(engine::Object& videoButton, engine::Object& mainButton, const char* placement, bool offered,
                           float narrowWidth) const {
  if (offered) TrackerExtension::TrackAdShowButton(context, placement);
  videoButton.SetActive(offered);
  engine::Rect::Of(mainButton).SetWidth(offered ? narrowWidth : kWidthWithoutVideo);
}

}  // namespace game
