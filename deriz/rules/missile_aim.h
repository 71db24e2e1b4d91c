#pragma once

#include "deriz/rules/hit_weights.h"
#include "deriz/words/grid.h"

namespace deriz {

class EliminateGrid;
class EliminateItem;
class RuleHost;
struct EliminateLevelData;

// Where a missile, a rocket or a magic bottle does the most good.
class MissileAim {
 public:
  // The score of a position without a cell, and of a cell that the tutorial protects.
  static constexpr int kNoTarget = -100000;

  explicit MissileAim(RuleHost& level) : level(level) {}

  void SetLevelMissleDestroyWeights(const EliminateLevelData& data);

  // `missleType` is what flies: Rocket has weights of its own; Vertical, Horizon and Bomb count all that they would
  // clear. Null only if no cell is left to choose.
  EliminateGrid* FindMostDestroyGrid(bool ignoreUnderGrass, int& targetGridPriority, EliminateItemType missleType);
  // What one cell is worth now, by itself.
  int CountOneGridPriority(const EliminateGrid& grid, bool ignoreUnderGrass, EliminateItemType missleType) const;
  // What each cell is worth to a plain missile, without counting grass.
  Grid<int> CountGridsPriority() const;

  // Whether an object of several cells takes one hit only, however many of its cells a blast covers.
  static bool MultiGridLimitDestroyTimes(const EliminateItem& item);

 private:
  const HitWeights& WeightsFor(EliminateItemType missleType) const;

  RuleHost& level;
  HitWeights missleHitWeights;
  HitWeights rocketHitWeights;
};

}  // namespace deriz
