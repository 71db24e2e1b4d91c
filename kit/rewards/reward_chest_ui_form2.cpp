#include "kit/rewards/reward_chest_ui_form2.h"

#include "analytics/tracker_extension.h"
#include "data/gift_configure_data.h"
#include "frame/sound_mgr.h"
#include "payment/ads/advertising_services.h"

namespace game {

constexpr float kOpenSoundDelay = 1;

void RewardChestUIForm2::Create() {
  RevealForm::Create();
  ADBtn = Bind("_ADBtn");
  RigisterButtonObjectEvent(ADBtn, {this, &RewardChestUIForm2::WatchVideo});
}

void RewardChestUIForm2::Giftbox(int id, std::string ad, std::function<void()> action) {
  context.sound.PlayAudioEffect("chest_jump");
  context.sound.PlayAudioEffect("chest_open", kOpenSoundDelay);
  Open(context.Get<GiftConfigureData>().ContentOf(id), std::move(ad), std::move(action));
}

void RewardChestUIForm2::Giftbox(const GiftData& giftData, std::string ad, std::function<void()> action) {
  Open(giftData.Content, std::move(ad), std::move(action));
}

void RewardChestUIForm2::Open(GiftContent items, std::string ad, std::function<void()> action) {
  ADBtn->SetActive(false);
  placement = std::move(ad);
  secondCopy = std::make_shared<GiftContent>(items);
  Reveal(DropChest("effect_ui_starreward_down", "effect_ui_starreward_open"), std::move(items), std::move(action));
}

void RewardChestUIForm2::OnOpened() { TrackerExtension::TrackAdShowButton(context, placement); }

void RewardChestUIForm2::OnLaidOut() {
  ADBtn->SetActive(!secondCopy->empty());
  videoButton.Follow(*ADBtn, placement);
}

void RewardChestUIForm2::WatchVideo() {
  TrackerExtension::TrackAdClickButton(context, placement);
  const auto rewarded = [&context = context, due = secondCopy, form = engine::Ref(*this),
                         mine = Showing()](const AdSdkData&) {
    if (due->empty()) return;
    const bool onShow = form && form->Showing() == mine;
    context.Get<GiftConfigureData>().ReceiveGift(std::exchange(*due, {}), "RewardChestUIForm2", !onShow);
    if (!onShow) return;
    form->ShowDoubled();
    form->ADBtn->SetActive(false);
  };
  context.Get<AdvertisingServices>().ShowVideo(placement, rewarded, nullptr);
}

}  // namespace game
