#pragma once

#include "deriz/reactions/reaction_part.h"
#include "deriz/words/constants.h"

namespace deriz {

// How a firing came about.
struct FireOptions {
  float delay = -1;
  bool isExchangeReact = false;  // set off by a colour ball: a smaller show, and no score
  bool isStepToProp = false;     // made from a spare move: scores, but doesn't raise the multiplier
  int reactionIndex = kNoReaction;
};

// Sets off special pieces and their combinations: takes them off the board, starts their effect and scores it.
class Firing : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // Each fires after a random delay of up to `stagger` seconds. `onComplete` is called once, after the last.
  void PropReactions(std::span<const EliminateReactInfo> reacts, float stagger = -1,
                     std::function<void()> onComplete = {});
  engine::Routine DelayPropReaction(EliminateReactInfo info, FireOptions options = {});
  // Fires a special piece that an effect has hit in the air, as soon as it has landed.
  engine::Routine FireOnLanding(engine::Ref<EliminateItem> piece);
  // For a swap that fires a special piece and makes a match as well. Reports the end of the move's reactions itself.
  void SyntheticAndPropReactions(const EliminateReactInfo& propReact, const EliminateReactInfo& syntheticReact);
  // Sets off a special piece where it stands, and removes it. Unlike a firing, this scores nothing.
  void Detonate(EliminateItem& special);

 private:
  engine::Routine FireAll(std::vector<engine::Routine> firings, std::function<void()> onComplete);
  engine::Routine FireWithMatch(EliminateReactInfo info, EliminateReactInfo match);
  engine::Routine Effect(const EliminateReactInfo& info, FireOptions options, EliminateGrid* mixGrid);
  engine::Routine LineBomb(Coord centre, bool swappedAlongRow, FireOptions options);
  int Consume(EliminateItem& piece, bool withCoins);
  void Score(EliminateReactType type, const FireOptions& options);
};

}  // namespace deriz
