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

  // One way and with a bomb among them, an effect may show it instead, which takes no time. They have not `arrived`
  // if one has died on the way: both jump back.
  engine::Routine Switch(EliminateGrid& fromG, EliminateGrid& toG, SwitchOptions options, bool& arrived);
};

}  // namespace deriz
