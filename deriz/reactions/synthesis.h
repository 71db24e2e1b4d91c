#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

// Carries out a match: its pieces are removed, its neighbours are hit, and a special piece may be born. All of it
// happens within the call. Only the removed pieces take a moment to vanish, and their cells to let others fall in.
class Synthesis : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // `isAutoFall`: the matches were made by falling, not by a move.
  void SyntheticReactions(std::span<const EliminateReactInfo> reacts, bool isAutoFall);
  void DelaySyntheticReaction(const EliminateReactInfo& match);

  // Hits the neighbours of cells that were cleared, each once. `reactItemType` is the colour that was cleared.
  void DestroyInfluenceItems(std::span<EliminateGrid* const> destroyGrids, EliminateReactType reactType,
                             float lockDelay, EliminateItemType reactItemType);

  // Call it for a special piece that counts as made.
  void CountAndShowSyntheticPop(EliminateItemType propType, engine::Vec3 position);

 private:
  void CreateSpecial(EliminateItemType type, EliminateGrid& cell);
  void ShowWants(const Grid<bool>& around, EliminateItemType colour) const;
};

}  // namespace deriz
