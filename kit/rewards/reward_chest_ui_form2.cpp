#include "kit/rewards/reward_chest_ui_form2.h"

#include "data/gift_configure_data.h"
#include "frame/sound_mgr.h"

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
  doublingVideo.Offer(items, std::move(ad));
  Reveal(DropChest("effect_ui_starreward_down", "effect_ui_starreward_open"), std::move(items), std::move(action));
}

void RewardChestUIForm2::OnLaidOut() {
  ADBtn->SetActive(doublingVideo.IsDue());
  doublingVideo.Follow(*ADBtn);
}

void RewardChestUIForm2::WatchVideo() {
  doublingVideo.ReportClick();
  doublingVideo.Watch();
}

void RewardChestUIForm2::OnDoubled() {
  ShowDoubled();
  ADBtn->SetActive(false);
}

}  // namespace game
