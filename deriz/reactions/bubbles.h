#pragma once

#include "deriz/reactions/reaction_part.h"
#include "engine/core/routine.h"

namespace deriz {

class EliminateGrid;

// A bubble machine blows bubbles round pieces. Each hides a second colour, with which its piece changes places after
// every move, and counts for the machine when it pops.
class Bubbles : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  void GenerateBubbles(const EliminateItem& machine);
  void GenerateBubbleTargetFly(engine::Vec3 position);

 private:
  engine::Routine GenerateOneBubbleItemFly(EliminateItemType colour, engine::Vec3 start, EliminateGrid& cell);
  void Wrap(EliminateItem& piece, EliminateItemType colour);
};

}  // namespace deriz
