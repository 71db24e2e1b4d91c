#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

// What the hammer and the two line boosters do to the board. They hit like a missile, and bring grass if the page has
// any.
class BoosterHits : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  bool CanHammerHit(const EliminateGrid& hammerGrid) const;
  void HammerReaction(EliminateGrid& hammerGrid);
  // A brush sweeps the cell's row from the left, or a shot its column from below. Ends after the last hit.
  engine::Routine UILineReaction(EliminateGrid& grid, bool isHorizon);

 private:
  bool IsWholeGridsExistGrass() const;
  engine::Vec3 CannonPosition(const EliminateGrid& grid) const;
};

}  // namespace deriz
