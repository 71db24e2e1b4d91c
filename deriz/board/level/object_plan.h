// Which cells the objects of a page cover, as its record says. Shared by the game and by the checks of a level.
#pragma once

#include <vector>

#include "deriz/board/level/level_data.h"
#include "deriz/words/grid.h"

namespace deriz {

struct ObjectPlan {
  const EliminateItemData* record;
  Coord at;  // its own cell
  // Paths run from the own cell to the far end, rectangles row by row from the top, a grass generator's arms up, down,
  // left and right. Some of the cells may not exist.
  std::vector<Coord> cells;
};

// The objects of a page, in the order in which they are set up. Records that make no object, such as a belt without a
// path, are left out.
std::vector<ObjectPlan> PlanObjects(const EliminatePageData& page);

// Whether this item of a cell's record lays out parts of its own, instead of standing in the cell like any piece.
bool LaysOutItself(const EliminateItemData& record);

// The type of the pieces that stand in an object's cells; None for a belt, and for what isn't an object.
EliminateItemType PartTypeOf(EliminateItemType object);

// The direction in which a candy stripe reaches or a collect rocket points; None for other types.
EliminateDirection DirectionOfObject(EliminateItemType type);

// The rows and columns of a letter.
Coord SizeOfLetter(EliminateItemType letter);

constexpr bool IsLetter(EliminateItemType type) {
  return IsBetween(type, EliminateItemType::Letter1x2, EliminateItemType::Letter6x3);
}

constexpr bool IsCollectRocket(EliminateItemType type) {
  return IsBetween(type, EliminateItemType::CollectRocketRedUp, EliminateItemType::CollectRocketPuppleRight);
}

constexpr bool IsCandyStripe(EliminateItemType type) {
  using enum EliminateItemType;
  return IsBetween(type, CandyStripeHardUp, CandyStripeHardRight) ||
         IsBetween(type, CandyStripeSoftUp, CandyStripeSoftRight);
}

}  // namespace deriz
