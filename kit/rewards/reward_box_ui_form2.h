#pragma once

#include <functional>
#include <string>

#include "kit/rewards/reveal_form.h"

namespace game {

// Unwraps a box whose gift its caller has granted. It offers no video, but still reports a button for `ad`.
class RewardBoxUIForm2 : public RevealForm {
 public:
  using RevealForm::RevealForm;

  void Giftbox(int id, std::string ad, std::function<void()> action);

 private:
  void OnOpened() override;

  std::string placement;
};

}  // namespace game
