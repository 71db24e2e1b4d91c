#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

// After a win, the moves that are left turn into special pieces, which fire one after another.
class BonusProps : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // Starts one batch on the cells that the map allows, and returns how many moves it will use: 0 if no cell is free.
  int SetInteractionToProps(const Grid<bool>& canGenerateMap);

  // The coins that the special pieces still on the board would have reached.
  int PropCoveredCoinCount() const;

 private:
  engine::Routine DelayChangePropAndReaction(float preDelay, float delay, EliminateItemType propType,
                                             EliminateGrid& replaceGrid);
  EliminateItem& Place(EliminateItemType propType, EliminateGrid& cell);
  engine::Routine DelayInteractionPropReaction(float delay, EliminateReactInfo info);
  bool WaitsForEarlier(const EliminateItem& special) const;

  std::vector<engine::Ref<EliminateItem>> interactionPropList;  // this batch's, in the order of their placing
};

}  // namespace deriz
