#pragma once

#include <functional>
#include <string>

#include "kit/rewards/doubling_video.h"
#include "kit/rewards/reveal_form.h"

namespace game {

// Opens a chest whose gift its caller has granted. A video of the placement `ad` grants it once more.
class RewardChestUIForm2 : public RevealForm {
 public:
  using RevealForm::RevealForm;
  void Create() override;

  void Giftbox(int id, std::string ad, std::function<void()> action);
  // The same without the chest's sounds.
  void Giftbox(const GiftData& giftData, std::string ad, std::function<void()> action);

 private:
  void Open(GiftContent items, std::string ad, std::function<void()> action);
  void OnOpened() override { doublingVideo.ReportButton(); }
  void OnLaidOut() override;
  void OnGone() override { doublingVideo.Leave(); }
  void WatchVideo();
  void OnDoubled();

  engine::Ref<engine::Object> ADBtn;
  DoublingVideo doublingVideo{context, *this, [this] { OnDoubled(); }};
};

}  // namespace game
