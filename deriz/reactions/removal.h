#pragma once

#include "deriz/reactions/reaction_part.h"
#include "deriz/reactions/target_flights.h"

namespace deriz {

// Gets an item out of the way whatever its lives, because something else needs its place.
class Removal : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // Hits the item until it is gone; a special piece fires first. Returns whether it went or, without `shouldReact`,
  // whether it would go, and then changes nothing.
  bool DestroyOneItemDefinitely(EliminateItem* destroyItem, FlyList& flyList, bool shouldReact, int reactionIndex);
  // Takes all lives at once, counted as one. Returns false if the item was gone already.
  bool ForceDestroyOneItem(EliminateItem* destroyItem);

  // The two above, one after another.
  void Evict(EliminateItem& item, FlyList& flyList, int reactionIndex);
  // Evicts the cell's middle piece, if there is one, and starts the flights.
  void Vacate(EliminateGrid& grid, int reactionIndex);

 private:
  bool HitUntilDead(EliminateItem& item, EliminateItem& owner, FlyList& flyList);
  void DrainGenerator(EliminateItem& generator, int reactionIndex);
};

}  // namespace deriz
