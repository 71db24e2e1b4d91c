#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

// Two pieces changing places on the screen. The cells keep their contents: exchanging those is the caller's business.
class Swaps : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // One way (`isUniDirection`), a special piece slides onto another; with a bomb among them an effect may show that
  // instead, and `onComplete` is called at once. It is not called when a piece has died on the way: both jump back.
  void Switch(EliminateGrid& fromG, EliminateGrid& toG, bool isUniDirection, float delay, bool isSwitchBack,
              std::function<void()> onComplete);

 private:
  engine::Routine SwitchTween(EliminateGrid& fromG, EliminateGrid& toG, bool isUniDirection, float delay,
                              bool isSwitchBack, std::function<void()> onComplete);
};

}  // namespace deriz
