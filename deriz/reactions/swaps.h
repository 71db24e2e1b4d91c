#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

struct SwitchOptions {
  bool isUniDirection = false;  // one special piece slides onto another
  bool isSwitchBack = false;
  float delay = kNoDelay;
};

// Two pieces changing places on the screen. The cells keep their contents: the caller exchanges those.
class Swaps : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // If a bomb merges with a line or another bomb, an effect shows that, and the routine ends at once. `arrived` is
  // false if one of the pieces has died on the way; then both jump back.
  engine::Routine Switch(EliminateGrid& fromG, EliminateGrid& toG, SwitchOptions options, bool& arrived);
};

}  // namespace deriz
