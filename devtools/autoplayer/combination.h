#pragma once

#include <optional>
#include <string_view>

#include "devtools/autoplayer/areas.h"

namespace deriz::autoplayer {

enum class TriggerType { SWITCH, CLICK };

enum class CombinationType {
  NONE,
  DERIZ,  // a match of three
  // Matches, by the special piece that they make.
  HORIZONTAL,
  VERTICAL,
  COLOR,
  MISSILE,
  BOMB,
  // Moves of special pieces: two swapped, one tapped, one swapped with any loose piece.
  BOOSTERANDBOOSTER,
  CLICKBOOSTER,
  BOOSTERANDNORMAL,
};

constexpr std::string_view NameOf(CombinationType type) {
  constexpr std::string_view kNames[] = {"NONE",    "DERIZ", "HORIZONTAL",        "VERTICAL",     "COLOR",
                                         "MISSILE", "BOMB",  "BOOSTERANDBOOSTER", "CLICKBOOSTER", "BOOSTERANDNORMAL"};
  return kNames[static_cast<int>(type)];
}

// A move that could be made.
struct Combination {
  bool IsMatch() const { return combinationType == CombinationType::DERIZ || IsBoosterComba(); }
  bool IsBoosterComba() const {
    return combinationType >= CombinationType::HORIZONTAL && combinationType <= CombinationType::BOMB;
  }
  // Whether the two pieces are of these types, in either order.
  bool TargetOrMoveIsBooster(EliminateItemType itemType1, EliminateItemType itemType2) const {
    return (targetItem.itemType == itemType1 && moveItem.itemType == itemType2) ||
           (targetItem.itemType == itemType2 && moveItem.itemType == itemType1);
  }

  FixedList<Coord, 11> items;  // the cells of the pieces that it uses, before the swap; some may be listed twice
  TriggerType triggerType = TriggerType::SWITCH;
  CombinationType combinationType = CombinationType::NONE;
  MiddleItem moveItem, targetItem;  // both the same for a tap
  // For a match in a column: the cell above it, and the cell where the piece there will land. None unless both have a
  // piece.
  std::optional<Coord> topItem, bottomItem;
  int clearLevel = 0;                       // its score
  std::optional<Coord> combaBoosterCenter;  // where the new special piece is expected, if that cell has a piece
};

}  // namespace deriz::autoplayer
