#pragma once

#include <vector>

#include "deriz/board/cells/cell.h"
#include "deriz/rules/hit_weights.h"
#include "deriz/words/cell_set.h"

namespace deriz {

class RuleHost;

// What a hit on each cell of the current page is worth. Make a new one for each search.
class HitScores {
 public:
  HitScores(const RuleHost& level, const HitWeights& weights, bool ignoreUnderGrass);

  void ScoreAll();
  // Scores one cell, including what the pieces that must reach an exit add to it.
  int ScoreOne(const EliminateGrid& grid);

  // After `ScoreAll`, for a missile that carries a line piece or a bomb: adds what else each hit would clear.
  void AddLines(bool alongColumns);
  void AddAreas();

  Grid<int> gridPriority;
  int maxPriority;

 private:
  // What a part has added to the score of its cell, if its object takes only one hit in all.
  struct OnceOnly {
    Coord at;
    const EliminateItem* controller;
    int amount;
  };
  // The lowest cell of a piece that must reach an exit, and the columns that it takes up.
  struct Footprint {
    const EliminateGrid* downGrid;
    int wMin, wMax;
  };

  static Footprint GetControllerDownGrid(const EliminateItem& whole, const EliminateGrid& grid);

  int CountOneGridPriority(const EliminateGrid& grid);
  int PieceScore(const EliminateItem& item, const EliminateGrid& grid, int& lockCount);
  bool IsGoal(const EliminateItem& whole, bool hasParts) const;
  int DropScore(const EliminateItem& item, const EliminateGrid& grid);
  void ClearTheWayDown(const Footprint& footprint, int weight);

  const RuleHost& level;
  const Cells& grids;
  const HitWeights& weights;
  const bool ignoreUnderGrass;
  const Grid<bool>* const tutoralLocked;
  CellSet gridVisited;  // the lowest cells of the dropping pieces that are counted already
  std::vector<OnceOnly> onceOnly;
};

}  // namespace deriz
