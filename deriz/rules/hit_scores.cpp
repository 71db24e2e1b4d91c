#include "deriz/rules/hit_scores.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/rules/missile_aim.h"
#include "deriz/rules/rule_host.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr int kBelowDropScore = 200;  // one less for each further cell down
constexpr int kStuckDropScore = 210;
constexpr int kBombOwnCellFactor = 10;
constexpr int kBombReach = 2;

// Pieces that count by leaving through an exit.
constexpr bool IsDropType(EliminateItemType type) { return type == DoughNut || type == DoughNut1 || type == Penguin; }
// A missile sees nothing below the pieces of these three kinds, and lays no grass where a fixture stands.
constexpr bool IsFixture(EliminateItemType type) {
  return type == Generator3 || type == PiggyBank || type == PopsicleBucket;
}
constexpr bool IsPlaceHolder(EliminateItemType type) { return type == JigsawListener || type == CollectorPlaceHoder; }
constexpr bool IsOpaque(EliminateItemType type) { return type == CoverGrass || type == CoverGrass2 || type == Tile; }

const EliminateItem& WholeOf(const EliminateItem& item) {
  return item.GetItemController() ? *item.GetItemController() : item;
}

// The type whose weight counts. A coloured box weighs by the lives it has left.
EliminateItemType KeyOf(const EliminateItem& item) {
  constexpr EliminateItemType kBoxByLife[] = {ObstacleColorRed1, ObstacleColorRed2, ObstacleColorRed3};
  const bool isBox = IsBetween(item.GetItemType(), ObstacleColorRed1, ObstacleColorPupple3);
  return isBox && item.LifeIndex() < std::ssize(kBoxByLife) ? kBoxByLife[item.LifeIndex()]
                                                            : WholeOf(item).GetItemType();
}

// How a piece changes the count of missiles that are on their way to its cell and have nothing left to hit.
int LockChange(const EliminateItem& item, const EliminateGrid& grid) {
  const EliminateItem* controller = item.GetItemController();
  const EliminateItemType type = controller ? controller->GetItemType() : None;
  if (!controller || type == Letter) return -item.LifeIndex();
  if (type == Linker || type == MilkConveyer) return 1 - item.LifeIndex();

  int change = 1 - controller->BroadLifeCount();
  for (const auto& part : controller->GetListeners()) {
    const EliminateGrid* other = part ? part->GetContainGrid() : nullptr;
    if (other && other != &grid) change += other->MissleLockCount();
  }
  return change;
}

const EliminateGrid* NextOnTheWayDown(const EliminateGrid& grid) {
  if (const EliminatePortal* portal = grid.ExistPortal()) return portal->outterGrid;
  const auto next = std::ranges::find_if(grid.GetNextGrids(), &NextGrid::straight);
  return next == grid.GetNextGrids().end() ? nullptr : next->grid;
}

bool IsWorthClearing(const EliminateGrid& grid) {
  const EliminateItem* item = grid.GetDerizItem();
  return !grid.IsMissleLock() && item && item->GetItemType() != PenguinListener && item->EnableDestroy(All);
}

bool IsInBombReach(Coord a, Coord b) { return std::max(std::abs(a.h - b.h), std::abs(a.w - b.w)) <= kBombReach; }

// For each position, the sum of the values up to `kBombReach` steps before and after it.
Grid<int> SumsAlong(const Grid<int>& values, Coord step) {
  Grid<int> sums;
  for (Coord at : kAllCoords) {
    for (int i = -kBombReach; i <= kBombReach; ++i) sums[at] += values.At(at.h + i * step.h, at.w + i * step.w);
  }
  return sums;
}

}  // namespace

HitScores::HitScores(const RuleHost& level, const HitWeights& weights, bool ignoreUnderGrass)
    : maxPriority(std::numeric_limits<int>::min()),
      level(level),
      grids(level.Page().GetGrids()),
      weights(weights),
      ignoreUnderGrass(ignoreUnderGrass),
      tutoralLocked(level.TutoralMissleGrids()) {}

void HitScores::ScoreAll() {
  for (Coord at : kAllCoords) {
    // What a cell adds to its own entry while it is scored doesn't count.
    const int fromOthers = gridPriority[at];
    gridPriority[at] = fromOthers + (grids[at] ? CountOneGridPriority(*grids[at]) : MissileAim::kNoTarget);
  }
  maxPriority = std::max(maxPriority, std::ranges::max(gridPriority));
}

int HitScores::ScoreOne(const EliminateGrid& grid) {
  for (const EliminateGrid* other : level.Page().AllGrids()) {
    const EliminateItem* item = other->GetDerizItem();
    if (!item || other->IsFallFreezed() || !IsDropType(WholeOf(*item).GetItemType())) continue;
    if (level.IsTarget(item->TargetType()) || level.IsTarget(item->TargetTypeOnDestroy()) ||
        level.IsTarget(WholeOf(*item).TargetTypeOnDestroy())) {
      DropScore(*item, *other);
    }
  }
  gridVisited = {};
  const int fromOthers = gridPriority[grid.At()];
  return fromOthers + CountOneGridPriority(grid);
}

int HitScores::CountOneGridPriority(const EliminateGrid& grid) {
  if (tutoralLocked && (*tutoralLocked)[grid.At()]) return MissileAim::kNoTarget;
  int score = 0;
  int lockCount = grid.MissleLockCount();
  bool takesGrass = !ignoreUnderGrass;
  for (const EliminateItem* item : grid.GetAllItems() | std::views::reverse) {
    if (!item || item->IsDying() || !item->object.Active()) continue;
    const EliminateItemType type = item->GetItemType();
    score += PieceScore(*item, grid, lockCount) - (IsPlaceHolder(type) ? 1 : 0);
    if (type == Grass || IsFixture(type)) takesGrass = false;
    if (IsFixture(type) || IsOpaque(type) || IsPlaceHolder(type)) break;
  }
  return takesGrass ? score + weights[Grass]->Of(level.IsTarget(Grass)) : score;
}

int HitScores::PieceScore(const EliminateItem& item, const EliminateGrid& grid, int& lockCount) {
  lockCount += LockChange(item, grid);
  const EliminateItem* controller = item.GetItemController();
  const EliminateItemType key = KeyOf(item);
  if (key == Grass) return 0;
  if (IsDropType(key)) return IsGoal(WholeOf(item), controller) ? DropScore(item, grid) : 0;
  if (lockCount > 0 || !weights[key] || !item.CanDestroy(All)) return 0;

  const int amount = item.LifeHitWeight() + (controller ? controller->LifeHitWeight() : 0) +
                     weights[key]->Of(IsGoal(WholeOf(item), controller));
  if (controller && MissileAim::MultiGridLimitDestroyTimes(*controller)) {
    onceOnly.push_back({grid.At(), controller, amount});
  }
  return amount;
}

bool HitScores::IsGoal(const EliminateItem& whole, bool hasParts) const {
  const EliminateItemType type = whole.GetItemType();
  const auto isOtherGoal = [&](EliminateItemType target) { return target != type && level.IsTarget(target); };
  return level.IsTarget(type) || isOtherGoal(whole.TargetType()) || isOtherGoal(whole.TargetTypeOnDestroy()) ||
         (!hasParts && level.IsCollected(type));
}

// A piece that can't fall is worth a hit itself. A piece that can fall makes the cells below it worth one.
int HitScores::DropScore(const EliminateItem& item, const EliminateGrid& grid) {
  const EliminateItem& whole = WholeOf(item);
  const int weight = weights[whole.GetItemType()].value_or(EliminateItemWeight()).goal;
  const Footprint footprint = GetControllerDownGrid(whole, grid);
  const Coord down = footprint.downGrid->At();
  if (gridVisited.Has(down)) return 0;
  gridVisited.Add(down);
  if (footprint.downGrid->IsFallFreezed() || (whole.GetItemType() == Penguin && whole.LifeIndex() > 0)) {
    return weight + kStuckDropScore;
  }

  for (const EliminateItem* cover : grid.GetAllItems() | std::views::drop(ToInt(item.GetItemLayer()) + 1)) {
    if (cover && cover->EnableFall()) gridPriority[down] += weight;
  }
  ClearTheWayDown(footprint, weight);
  return 0;
}

HitScores::Footprint HitScores::GetControllerDownGrid(const EliminateItem& whole, const EliminateGrid& grid) {
  if (whole.GetListeners().size() < 2) return {&grid, grid.wIndex, grid.wIndex};
  Footprint footprint{&grid, std::numeric_limits<int>::max(), 0};
  for (const auto& part : whole.GetListeners()) {
    const EliminateGrid* cell = part ? part->GetContainGrid() : nullptr;
    if (!cell) continue;
    if (cell->wIndex < footprint.downGrid->wIndex || cell->hIndex < footprint.downGrid->hIndex) {
      footprint.downGrid = cell;
    }
    footprint.wMin = std::min(footprint.wMin, cell->wIndex);
    footprint.wMax = std::max(footprint.wMax, cell->wIndex);
  }
  return footprint;
}

void HitScores::ClearTheWayDown(const Footprint& footprint, int weight) {
  CellSet passed;  // portals may form a ring
  passed.Add(footprint.downGrid->At());
  int score = weight + kBelowDropScore;
  for (const EliminateGrid* next = NextOnTheWayDown(*footprint.downGrid); next && !passed.Has(next->At());
       next = NextOnTheWayDown(*next), --score) {
    passed.Add(next->At());
    for (Coord at{next->hIndex, footprint.wMin}; at.w <= footprint.wMax; ++at.w) {
      if (!grids[at]) return;
      if (IsWorthClearing(*grids[at])) gridPriority[at] += score;
      maxPriority = std::max(maxPriority, gridPriority[at]);
    }
  }
}

void HitScores::AddLines(bool alongColumns) {
  const auto lineOf = [alongColumns](Coord at) { return alongColumns ? at.w : at.h; };
  std::array<int, std::max(MAX_GRID_HEIGHT, MAX_GRID_WIDTH)> sums{};
  for (Coord at : kAllCoords) sums[lineOf(at)] += grids[at] ? gridPriority[at] : 0;
  for (auto entry = onceOnly.begin(); entry != onceOnly.end(); ++entry) {
    const auto isSameHit = [&](const OnceOnly& other) {
      return other.controller == entry->controller && lineOf(other.at) == lineOf(entry->at);
    };
    if (std::any_of(onceOnly.begin(), entry, isSameHit)) sums[lineOf(entry->at)] -= entry->amount;
  }
  for (Coord at : kAllCoords) gridPriority[at] += sums[lineOf(at)];
  maxPriority = std::ranges::max(gridPriority);
}

void HitScores::AddAreas() {
  Grid<int> bases;
  for (Coord at : kAllCoords) bases[at] = grids[at] ? gridPriority[at] : 0;
  for (const OnceOnly& entry : onceOnly) bases[entry.at] -= entry.amount;
  Grid<int> areas = SumsAlong(SumsAlong(bases, {0, 1}), {1, 0});

  for (const OnceOnly& first : onceOnly) {
    if (&*std::ranges::find(onceOnly, first.controller, &OnceOnly::controller) != &first) continue;
    for (Coord at : kAllCoords) {
      const auto isReached = [&](const OnceOnly& part) {
        return part.controller == first.controller && IsInBombReach(at, part.at);
      };
      if (std::ranges::any_of(onceOnly, isReached)) areas[at] += first.amount;
    }
  }
  for (Coord at : kAllCoords) {
    if (gridPriority[at] >= 0) gridPriority[at] = gridPriority[at] * kBombOwnCellFactor + areas[at];
  }
  maxPriority = std::ranges::max(gridPriority);
}

}  // namespace deriz
