#pragma once

#include <span>

namespace deriz {

class EliminateGrid;

// Where a match or a swap touches grass, all its uncovered cells get some.
void GrassSpread(std::span<EliminateGrid* const> grids);

// For grass that an effect brings: the cell only gets it if its piece lets it through.
void SpreadGrassIfOpen(EliminateGrid& grid);

}  // namespace deriz
