#pragma once

#include <functional>
#include <memory>
#include <string>

#include "kit/rewards/reveal_form.h"
#include "payment/ads/video_button.h"

namespace game {

// Opens a chest whose gift its caller has granted. A video of the placement `ad` grants it once more.
class RewardChestUIForm2 : public RevealForm {
 public:
  using RevealForm::RevealForm;
  void Create() override;

  void Giftbox(int id, std::string ad, std::function<void()> action);
  // Without the chest's sounds.
  void Giftbox(const GiftData& giftData, std::string ad, std::function<void()> action);

 private:
  void Open(GiftContent items, std::string ad, std::function<void()> action);
  void OnOpened() override;
  void OnLaidOut() override;
  void WatchVideo();

  engine::Ref<engine::Object> ADBtn;
  VideoButton videoButton{context};
  std::string placement;
  std::shared_ptr<GiftContent> secondCopy;  // what a video may still earn; it can outlast the show
};

}  // namespace game
