#pragma once

#include "deriz/eliminate_types.h"
#include "deriz/reactions/reaction_part.h"

namespace deriz {

// A special piece from outside the board, and the cell that it takes over.
struct PropPlacement {
  EliminateGrid* grid;
  EliminateItemType type;
};

// Strongest first. Types that aren't special pieces are dropped.
std::vector<EliminateItemType> SortPrePropTypes(std::span<const EliminateItemType> prePropTypes);

// Puts props on the cells that the caller has chosen. They don't fire.
class PlacedProps : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // Places them one after another. With `silence`, their birth isn't shown, and they don't count as made.
  engine::Routine SetPreProps(std::vector<PropPlacement> props, bool silence);
  // A figure appears once `prePropCount` other props stand, and throws these. Ends when they have landed.
  engine::Routine ActivitySendProp(ActivityPropSendShowStyle showStyle, std::vector<PropPlacement> props,
                                   int prePropCount);
  // Each flies from `start`, a position in the board's world.
  void VideoPropToGrid(std::span<const PropPlacement> props, engine::Vec2 start);

  void ReplaceOnePropToGrid(EliminateGrid& replaceGrid, EliminateItemType propType, bool silence);

 private:
  engine::Routine MovePropToGrid(std::span<const PropPlacement> props, engine::Vec2 start);
  engine::Routine OneVideoPropToGrid(PropPlacement prop, engine::Vec2 start);
};

}  // namespace deriz
