#pragma once

#include <functional>
#include <string_view>

#include "kit/rewards/reveal_form.h"

namespace game {

// Unwraps the gift of a rank in a crown competition, which its caller has granted.
class RewardIndividualCompetitionUIForm : public RevealForm {
 public:
  using RevealForm::RevealForm;

  // An empty `skin` is the box's own.
  void Giftbox(int id, std::string_view skin, std::function<void()> action);
};

}  // namespace game
