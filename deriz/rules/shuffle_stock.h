#pragma once

#include <array>
#include <vector>

#include "deriz/rules/board_view.h"
#include "deriz/rules/shuffles.h"

namespace deriz {

// The pieces that a shuffle may move, none of them with a cell to go to yet. All lists run through the rows from the
// bottom, each from the right.
struct ShuffleStock {
  using Pieces = std::vector<EliminateRefreshInfo>;

  ShuffleStock(const EliminatePage& page, bool withSpecials);

  static EliminateRefreshInfo Make(EliminatePage& page, EliminateItemType colour) {
    return {.item = page.GetItemInstance(colour)};
  }
  Pieces& Of(EliminateItemType colour) { return colours[ColourIndex(colour)]; }

  std::array<Pieces, kColourCount> colours;
  Pieces specials;
  std::vector<EliminateItemType> presentColours;
  std::vector<EliminateGrid*> grids;
  CellSet cells;
};

}  // namespace deriz
