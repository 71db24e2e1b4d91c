#include "deriz/rules/missile_aim.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/rules/hit_scores.h"
#include "deriz/rules/random_choices.h"
#include "deriz/rules/rule_host.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using Candidates = FixedList<EliminateGrid*, GetTotalGridCount()>;

constexpr EliminateItemType kHitInEveryCell[] = {Letter, Linker,       Bottles,        WaferBiscuits,
                                                 Magnet, MilkConveyer, GrassGenerator, Fragstone};
constexpr int kChickenTargetCoverLife = 5;

// The cells with the highest score, and of these the heaviest, from the top row down and each row from the left.
Candidates BestCells(const HitScores& scores, const Cells& grids) {
  Candidates best;
  for (Coord scanned : kAllCoords) {
    EliminateGrid* grid = grids(MAX_GRID_HEIGHT - 1 - scanned.h, scanned.w);
    if (!grid || scores.gridPriority[grid->At()] != scores.maxPriority) continue;
    if (!best.empty() && grid->weight > best.front()->weight) best.clear();
    if (best.empty() || grid->weight == best.front()->weight) best.push_back(grid);
  }
  return best;
}

Candidates UnlockedCells(const EliminatePage& page) {
  Candidates unlocked;
  for (EliminateGrid* grid : page.AllGrids()) {
    if (!grid->IsMissleLock()) unlocked.push_back(grid);
  }
  return unlocked;
}

}  // namespace

void MissileAim::SetLevelMissleDestroyWeights(const EliminateLevelData& data) {
  missleHitWeights = HitWeights(data.missleHitTypes, data.missleHitWeights, data.missleHitTargetWeights);
  rocketHitWeights = HitWeights(data.rocketHitTypes, data.rocketHitWeights, data.rocketHitTargetWeights);
}

EliminateGrid* MissileAim::FindMostDestroyGrid(bool ignoreUnderGrass, int& targetGridPriority,
                                               EliminateItemType missleType) {
  HitScores scores(level, WeightsFor(missleType), ignoreUnderGrass);
  scores.ScoreAll();
  if (missleType == Vertical || missleType == Horizon) scores.AddLines(missleType == Vertical);
  if (missleType == Bomb) scores.AddAreas();

  Candidates candidates = BestCells(scores, level.Page().GetGrids());
  if (candidates.empty()) candidates = UnlockedCells(level.Page());
  EliminateGrid* target = candidates.empty() ? nullptr : Pick(candidates, level.Random());
  targetGridPriority = target ? scores.gridPriority[target->At()] : kNoTarget;
  return target;
}

int MissileAim::CountOneGridPriority(const EliminateGrid& grid, bool ignoreUnderGrass,
                                     EliminateItemType missleType) const {
  return HitScores(level, WeightsFor(missleType), ignoreUnderGrass).ScoreOne(grid);
}

Grid<int> MissileAim::CountGridsPriority() const {
  HitScores scores(level, missleHitWeights, /*ignoreUnderGrass=*/true);
  scores.ScoreAll();
  return scores.gridPriority;
}

bool MissileAim::MultiGridLimitDestroyTimes(const EliminateItem& item) {
  if (item.GetItemType() == ChickenTarget) return item.LifeIndex() < kChickenTargetCoverLife;
  return std::ranges::find(kHitInEveryCell, item.GetItemType()) == std::end(kHitInEveryCell);
}

const HitWeights& MissileAim::WeightsFor(EliminateItemType missleType) const {
  return missleType == Rocket ? rocketHitWeights : missleHitWeights;
}

}  // namespace deriz
