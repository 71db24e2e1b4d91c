#pragma once

#include "deriz/reactions/reaction_part.h"
#include "deriz/reactions/target_flights.h"

namespace deriz {

// One hit on one piece or one cell, with all that follows from it: counting, flights, particles and sounds.
// An item takes at most one hit of a special piece for each reaction id.
class Hits : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // The hit of a special piece's effect, and that of a match next door. Both return whether the item took it.
  bool PropDestroyItem(EliminateItem& item, EliminateItemType destroyType, FlyList& flyList, int reactionIndex);
  bool NormalDestroyItem(EliminateItem& item, EliminateItemType destroyType, FlyList& flyList, int reactionIndex,
                         float delay);

  // Call it when an object of several cells has lost a life. `worth` is what it was worth before.
  void OnItemControllerDestroy(EliminateItem& item, const Worth& worth);

  // Takes away the special piece that fires, and the one that it was swapped with.
  bool DestroyPropItem(EliminateItem& propItem, int reactionIndex, float destroyDelay = kDestroyDelay);
  bool DestroyMixPropItem(EliminateItem& mixItem);
  // Counts a special piece that has gone off, by what it was worth before.
  void CreditFired(const EliminateItem& propItem, Worth worth);

  // What a missile, a colour ball or a booster does to a cell: a special piece fires, anything else loses a life.
  void DestroyOneGridOneLife(EliminateGrid& grid, EliminateItemType destroyType, int reactionIndex,
                             bool shouldSpreadGrass);

  // Some items, as they die, hit what they leave behind in their cell (`grid`, or else their own).
  void SecondDestroy(EliminateItem& destroyedItem, bool isDerizDestroy, int reactionIndex,
                     EliminateGrid* grid = nullptr);
  // Calls `SecondDestroy` if the item is one of those and dies.
  void ForwardHit(EliminateItem& item, bool isDerizDestroy, int reactionIndex);

  // Shows the splinters of an item, for the state in which a hit has left it.
  void ShowDestroyParticle(const EliminateItem& item);

  static constexpr float kDestroyDelay = 0.1f;

 private:
  void Report(EliminateItem& item, const Worth& worth, FlyList& flyList);
};

}  // namespace deriz
