#include "deriz/reactions/grass.h"

#include <algorithm>

#include "deriz/board/cells/cell.h"

namespace deriz {

void GrassSpread(std::span<EliminateGrid* const> grids) {
  if (std::ranges::none_of(grids, &EliminateGrid::ExistGrass)) return;
  for (EliminateGrid* grid : grids) {
    if (!grid->GetTopCoverItem()) grid->SpreadGrass();
  }
}

void SpreadGrassIfOpen(EliminateGrid& grid) {
  if (grid.CanSpreadGrass()) grid.SpreadGrass();
}

}  // namespace deriz
