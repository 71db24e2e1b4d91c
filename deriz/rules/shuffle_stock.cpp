#include "deriz/rules/shuffle_stock.h"

namespace deriz {

ShuffleStock::ShuffleStock(const EliminatePage& page, bool withSpecials) {
  for (Coord scanned : kAllCoords) {
    EliminateGrid* grid = page.GetGrids()(scanned.h, MAX_GRID_WIDTH - 1 - scanned.w);
    EliminateItem* item = grid ? grid->GetDerizItem() : nullptr;
    if (!item || grid->GetTopCoverItem() || grid->EnableInDisableOut()) continue;

    const EliminateItemType type = item->GetOriginItemType();
    if (IsDerizItemType(type)) {
      if (Of(type).empty()) presentColours.push_back(type);
      Of(type).push_back({.fromG = grid, .item = item});
    } else if (withSpecials && IsSpecialType(type)) {
      specials.push_back({.fromG = grid, .item = item});
    } else {
      continue;
    }
    grids.push_back(grid);
    cells.Add(grid->At());
  }
}

}  // namespace deriz
