#pragma once

#include <functional>
#include <span>

#include "deriz/rules/react_info.h"
#include "deriz/words/constants.h"
#include "engine/core/ref.h"
#include "engine/core/routine.h"

namespace deriz {

// How a firing came about.
struct FireOptions {
  float delay = -1;
  bool isExchangeReact = false;  // set off by a colour ball: a smaller show, and no score
  bool isStepToProp = false;     // made from a spare move: scores, but doesn't raise the multiplier
  int reactionIndex = kNoReaction;
};

// Sets off special pieces and their combinations: takes them off the board, starts their effect and scores it. Their
// effects do the same to the special pieces that they reach, and so know no more of `Firing` than this.
class Fuse {
 public:
  // Each fires after a random delay of up to `stagger` seconds. `onComplete` is called once, after the last.
  virtual void PropReactions(std::span<const EliminateReactInfo> reacts, float stagger = -1,
                             std::function<void()> onComplete = {}) = 0;
  virtual engine::Routine DelayPropReaction(EliminateReactInfo info, FireOptions options = {}) = 0;
  // For a special piece that an effect has reached in the air.
  virtual engine::Routine FireOnLanding(engine::Ref<EliminateItem> piece) = 0;
  // A swap that fires a special piece and makes a match as well. Reports the end of the move's reactions itself.
  virtual void SyntheticAndPropReactions(const EliminateReactInfo& propReact,
                                         const EliminateReactInfo& syntheticReact) = 0;
  // Sets off a special piece where it stands, and removes it. Unlike a firing, this scores nothing.
  virtual void Detonate(EliminateItem& special) = 0;

 protected:
  ~Fuse() = default;
};

}  // namespace deriz
