#include "features/wheel/turntable_activity_ui_form.h"

#include "analytics/tracker_extension.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/wheel/names.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/wheel/turntable_dial.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/topics.h"
#include "frame/effects/put_grey.h"
#include "frame/forms/show_form.h"
#include "frame/language/lauguage.h"
#include "frame/time/time_mgr.h"
#include "kit/rewards/preview_ui_form.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr int kFreeSpinText = 1402, kVideosTakenText = 1403;
constexpr int kVideosBeforeCountdown = 4;  // The countdown appears as soon as only the last video is left.

}  // namespace

void TurntableActivityUIForm::Create() {
  dial = Bind<TurntableDial>("Dial");
  ADSpin = Bind("_ADSpin");
  ADSpinText = Bind<engine::Text>("_ADSpinText");
  ADSpinImg = Bind("_ADSpinImg");
  Point = Bind("_Point");
  scheduleFill = Bind<engine::Image>("_Schedule");
  scheduleNum = Bind("_scheduleNum");
  Gift = Bind("_Gift");
  NextFreeSpinTiem = Bind("_NextFreeSpinTiem");
  nextFreeSpinText = Bind<engine::Text>("_NextFreeSpin");

  OnButton("_cloes", [this] { OnClose(); });
  OnButton("_Gift", [this] { ShowChestPreview(); });
  WhileShown(ProConst::TURNTABLE_ACTIVITY_UPDATE, [this] { TurntableActivityUpdate(); });
  ReceiveMessage(ProConst::AD_LOAD_SUCCEEDED, [this](const std::string&) {
    if (object.Active()) BtnADSpin();
  });
}

BaseUIForm* TurntableActivityUIForm::OnBack() { return ShowForm<TurntableActivityUIForm>(context); }

void TurntableActivityUIForm::Init() {
  dial->ShowReward();
  TurntableActivityUpdate();
}

void TurntableActivityUIForm::Hiding() {
  CurState = RollState::None;
  cooldownTimer.End();
  nextDayTimer.End();
  EventForm::Hiding();
}

void TurntableActivityUIForm::OnClose() {
  if (!IsSpinning()) CloseUIForm();
}

TurntableActivityServices& TurntableActivityUIForm::Wheel() const { return context.Get<TurntableActivityServices>(); }

void TurntableActivityUIForm::TurntableActivityUpdate() {
  BtnADSpin();
  Schedule();
  NextFreeSpin();
}

void TurntableActivityUIForm::BtnADSpin() {
  if (IsSpinning()) return;
  const TurntableActivityServices& wheel = Wheel();
  const bool free = wheel.GetFreeNum() == 0;
  cooldownTimer.End();
  Point->SetActive(free);
  ADSpinImg->SetActive(!free);
  ADSpinText->object.Need<Lauguage>().SetLauguageID(free ? kFreeSpinText : kVideosTakenText, wheel.GetADNum());
  if (free) return SetButton([this] { SpinForFree(); });

  SetButton(nullptr);
  if (wheel.GetADNum() >= TurntableActivityServices::kVideosADay) return NextFreeSpin();
  if (const double wait = wheel.CooldownLeft(); wait > 0) {
    cooldownTimer = context.time.HoldTimer(context.time.SetCountdown(
        wait, ADSpinText.Get(), CountdownEnum::UpperLimitMinute, [this](int) { BtnADSpin(); }));
  } else if (context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_SPIN)) {
    TrackerExtension::TrackAdShowButton(context, ProConst::AD_PAGE_SPIN);
    SetButton([this] { WatchVideo(); });
  }
}

void TurntableActivityUIForm::SetButton(Action tap) {
  ADSpin->Need<engine::Button>().interactable = tap != nullptr;
  if (tap) {
    PutGrey::SetImagesToNormal(ADSpin, /*includeInactive=*/true);
    OnButton("_ADSpin", std::move(tap));
  } else {
    PutGrey::SetImagesToGray(ADSpin, /*includeInactive=*/true);
    RemoveButtonObjectEvent(ADSpin);
  }
}

void TurntableActivityUIForm::Schedule() {
  const int steps = scheduleNum->ChildCount();
  const int done = Wheel().GetBoxReward() > 0 ? steps : Wheel().GetBoxNum();
  scheduleFill->fill = static_cast<float>(done) / static_cast<float>(steps);
  for (const engine::Object* step : scheduleNum->Children()) step->Need("Icing").SetActive(step->Index() < done);
  Gift->SetActive(done != steps);
}

void TurntableActivityUIForm::NextFreeSpin() {
  const bool shown = Wheel().GetFreeNum() > 0 && Wheel().GetADNum() >= kVideosBeforeCountdown;
  NextFreeSpinTiem->SetActive(shown);
  nextDayTimer.End();
  if (!shown) return;
  nextDayTimer = context.time.HoldTimer(context.time.SetCountdown(Wheel().GetNextFreeSpin(), nextFreeSpinText.Get(),
                                                                  CountdownEnum::UpperLimitMinute, [](int) {}));
}

void TurntableActivityUIForm::ShowChestPreview() {
  if (IsSpinning()) return;
  if (const auto chest = Wheel().NextChest()) PreviewUIForm::Show(*Gift, PreviewDirection::Up, *chest, kShopPreview);
}

void TurntableActivityUIForm::SpinForFree() {
  if (IsSpinning()) return;
  if (const std::optional<int> segment = Wheel().Spin(/*ad=*/false)) Run(SpinTheWheel(*segment, /*ad=*/false));
}

void TurntableActivityUIForm::WatchVideo() {
  if (IsSpinning() || !Wheel().HasAllSegments()) return;
  const auto rewarded = [&wheel = Wheel(), form = engine::Ref(*this)](const AdSdkData&) {
    const std::optional<int> segment = wheel.Spin(/*ad=*/true);
    if (!segment) return;
    if (form && form->object.Active() && !form->IsSpinning()) {
      form->Run(form->SpinTheWheel(*segment, /*ad=*/true));
    } else {
      wheel.ReceiveAnimation(*segment, nullptr);
    }
  };
  TrackerExtension::TrackAdClickButton(context, ProConst::AD_PAGE_SPIN);
  context.Get<AdvertisingServices>().ShowVideo(ProConst::AD_PAGE_SPIN, rewarded, nullptr);
}

engine::Routine TurntableActivityUIForm::SpinTheWheel(int itemNumber, bool ad) {
  CurState = RollState::Speed;
  PutGrey::SetImagesToGray(ADSpin, /*includeInactive=*/true);
  Point->SetActive(false);
  co_await dial->SpinTo(itemNumber);
  Wheel().ReceiveAnimation(itemNumber, [&context = context] { ShowForm<TurntableActivityUIForm>(context); });
  if (ad) Wheel().StartCooldown();  // once more, so that it counts from the end of the spin
  HandOver();
}

}  // namespace game
