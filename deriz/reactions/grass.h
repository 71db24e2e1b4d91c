#pragma once

#include <span>

namespace deriz {

class EliminateGrid;

// Where a match or a swap touches grass, all its uncovered cells get some.
void GrassSpread(std::span<EliminateGrid* const> grids);

// Grass that an effect brings: it only takes on a cell whose piece lets it through.
void SpreadGrassIfOpen(EliminateGrid& grid);

}  // namespace deriz
