#pragma once

#include <functional>
#include <memory>
#include <string>

#include "data/gift_data.h"
#include "payment/ads/video_button.h"

namespace game {

class BaseUIForm;

// The video "Double it" of a reward form, which grants once more, under the form's name, what is on show. It pays even
// if the player has left by the time it ends, but never twice for one reward.
class DoublingVideo {
 public:
  // `doubled` makes the form show the doubled reward. It doesn't run if the reward has left the screen.
  DoublingVideo(Context& context, BaseUIForm& form, std::function<void()> doubled)
      : context(context), form(form), doubled(std::move(doubled)) {}

  void Offer(const GiftContent& reward, std::string page);
  bool IsDue() const { return !secondCopy->empty(); }
  void ReportButton() const;
  void Follow(engine::Object& button) { videoButton.Follow(button, placement); }
  void ReportClick() const;
  void Watch();
  // Call it when the reward leaves the screen.
  void Leave() { ++showing; }

 private:
  Context& context;
  BaseUIForm& form;
  std::function<void()> doubled;
  VideoButton videoButton{context};
  std::string placement;
  std::shared_ptr<GiftContent> secondCopy = std::make_shared<GiftContent>();  // it can outlast the form
  int showing = 0;                                                            // counts the rewards
};

}  // namespace game
