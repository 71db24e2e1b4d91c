#pragma once

#include <vector>

#include "deriz/words/grid.h"

namespace deriz {

class EliminateGrid;
class RuleHost;

// A cell that may be chosen: by its weight, and then by `ID`, a random number.
struct CanGenerateSortGrid {
  int weight = 0;
  int ID = 0;
  EliminateGrid* grid = nullptr;
};

// Whether `a` is chosen before `b`.
bool SortCanGenerateGridFunction(const CanGenerateSortGrid& a, const CanGenerateSortGrid& b);

// Where special pieces from outside the board may be put.
class PropCells {
 public:
  explicit PropCells(RuleHost& level) : level(level) {}

  // Uncovered cells that are empty or hold a colour, except those that the tutorial shows.
  Grid<bool> GetCanGenerateGrids() const;
  // All such cells that hold a colour, in the order to use them: mostly in pairs of neighbours, and last those that are
  // one swap from a colour ball. There may be more or fewer than the `count` that the caller needs.
  std::vector<EliminateGrid*> GetCanGenerateGrids(int count);

 private:
  RuleHost& level;
};

}  // namespace deriz
