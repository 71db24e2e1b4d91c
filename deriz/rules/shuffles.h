#pragma once

#include <vector>

#include "engine/core/ref.h"

namespace deriz {

class EliminateGrid;
class EliminateItem;
class MissileAim;
class RuleHost;

struct EliminateRefreshInfo {
  EliminateGrid* fromG = nullptr;  // null: a new piece, already taken from the pool and counted
  EliminateGrid* toG = nullptr;    // null: it leaves the board
  engine::Ref<EliminateItem> item;
};

// Plans shuffles; the reactions carry them out. Covered pieces and blockers stay where they are.
class Shuffles {
 public:
  Shuffles(RuleHost& level, const MissileAim& aim) : level(level), aim(aim) {}

  // For a board without a move: three pieces of one colour are put one swap from a match, or else in a line, the others
  // anywhere. False if no three cells allow either.
  bool RefreshGrids(std::vector<EliminateRefreshInfo>& refreshInfos);
  // The booster: moves special pieces too, and lays ready matches where they do the most good.
  bool UIRefreshGrids(std::vector<EliminateRefreshInfo>& refreshInfos);

 private:
  RuleHost& level;
  const MissileAim& aim;
};

}  // namespace deriz
