#include "deriz/manager/strategy/target_work.h"

#include <algorithm>
#include <cstdlib>
#include <deque>
#include <limits>
#include <numeric>

#include "deriz/board/pages/page.h"
#include "deriz/board/pieces/collector.h"
#include "deriz/manager/targets.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

using Type = EliminateItemType;
using enum EliminateItemType;

constexpr int kMaxPathLength = 100;
constexpr int kDoughnutsPerBear = 3;

// The lives of all pieces of a type are work, and so is what each leaves behind.
struct Term {
  Type type;
  int leftBehind = 0;
  bool supplies = true;  // each such piece is one less that has yet to come
};

struct WorkRow {
  FixedList<Type, 3> targets;
  FixedList<Term, 4> terms;
  int workPerMissing = 0;
  Type countedGoal = None;  // the goal that says how many are to come, if not the row's own
};

constexpr WorkRow kWorkRows[] = {
    {{Cookie1, Cookie2, Cookie3}, {{Cookie1}, {Cookie2}, {CookieBox, 0, false}}, 2},
    {{Letter}, {{Letter}}},
    {{BearGenerator}, {{BearGenerator}}},
    {{GemStone1, GemStone2}, {{GemStone1}, {GemStone2}}, 2},
    {{Coconut1, Coconut2}, {{Coconut1}, {Coconut2}}, 2},
    {{UnderGrass1, UnderGrass2}, {{UnderGrass1}, {UnderGrass2}, {IceGenerator, 32}}},
    {{Shell}, {{Shell}}, 3},
    {{JamJar}, {{JamJar}}, 2},
    {{Jam}, {{JamJar, 9}, {Jam, 0, false}}, 11, JamJar},
    {{Acorn}, {{Acorn}}, 2},
    {{FishBiscuit}, {{FishBiscuitBox, 8}, {FishBiscuitBoxHorizon, 2}, {FishBiscuitBoxVertical, 2}, {FishBiscuit}}},
};

// For these the work is the lives of all pieces that count for them.
constexpr Type kLivesOfFamily[] = {Train,           Linker,        ObstacleFive, ObstacleFour, ObstacleThree,
                                   ObstacleTwo,     ObstacleOne,   CoverGrass,   CoverGrass2,  Icecream,
                                   Bottles,         ObstacleColor, HardBottles,  Bulb,         CandyStripeHard,
                                   CandyStripeSoft, Coke,          Tile};

int Sum(const std::vector<int>& values) { return std::accumulate(values.begin(), values.end(), 0); }

// Every piece of the page; an object of several cells once, by its controller.
template <class Visit>
void ForEachWhole(const EliminatePage& page, Visit visit) {
  std::vector<const EliminateItem*> seen;
  for (const EliminateGrid* grid : page.AllGrids()) {
    for (const EliminateItem* item : grid->GetAllItems()) {
      if (!item) continue;
      const EliminateItem* whole = item->GetItemController() ? item->GetItemController() : item;
      if (whole != item || !whole->GetListeners().empty()) {
        if (std::ranges::count(seen, whole) > 0) continue;
        seen.push_back(whole);
      }
      visit(*whole);
    }
  }
}

struct Lives {
  int total = 0;
  int itemCount = 0;
};

Lives ItemLifeTotalCounts(const EliminatePage& page, Type itemType, bool shouldMergeType) {
  Lives lives;
  ForEachWhole(page, [&](const EliminateItem& whole) {
    const Type type = whole.GetOriginItemType();
    if ((shouldMergeType ? MergeNoNecessaryType(type) : type) != itemType) return;
    lives.total += whole.BroadLifeCount();
    ++lives.itemCount;
  });
  return lives;
}

int DistanceToNearestExit(Type itemType, const EliminateGrid& grid) {
  int nearest = kMaxPathLength;
  for (const EliminateGrid* other : grid.GetParentPage().AllGrids()) {
    const Coord offset = other->At() - grid.At();
    if (other->Exit(itemType)) nearest = std::min(nearest, std::abs(offset.h) + std::abs(offset.w));
  }
  return nearest;
}

// Measured along the ways that pieces fall. If none of them leads to an exit, it is the distance across the board.
int ItemToExitPathLength(Type itemType, const EliminateGrid& grid) {
  struct SearchGrid {
    const EliminateGrid* grid;
    int depth;
  };
  Grid<bool> queued;
  queued[grid.At()] = true;
  for (std::deque<SearchGrid> queue = {{&grid, 0}}; !queue.empty(); queue.pop_front()) {
    const SearchGrid here = queue.front();
    if (here.grid->Exit(itemType)) return std::min(here.depth, kMaxPathLength);
    const auto reach = [&](const EliminateGrid* next) {
      if (!std::exchange(queued[next->At()], true)) queue.push_back({next, here.depth + 1});
    };
    if (const EliminatePortal* portal = here.grid->ExistPortal()) {
      reach(portal->outterGrid);
    } else {
      for (const NextGrid& next : here.grid->GetNextGrids()) reach(next.grid);
    }
  }
  return DistanceToNearestExit(itemType, grid);
}

int SpawnerToExitAverageLength(const EliminatePage& page, Type itemType) {
  int sum = 0, spawners = 0;
  for (const EliminateGrid* grid : page.AllGrids()) {
    if (!grid->CanSpawn(itemType)) continue;
    sum += ItemToExitPathLength(itemType, *grid);
    ++spawners;
  }
  return spawners == 0 ? 0 : sum / spawners;
}

int CountDoughnutPathLength(const EliminatePage& page, int targetCount) {
  const int newPieceDistance = SpawnerToExitAverageLength(page, DoughNut);
  int work = 0;
  std::vector<const EliminateItem*> bears;
  for (const EliminateGrid* grid : page.AllGrids()) {
    const EliminateItem* piece = grid->GetDerizItem();
    const Type type = piece ? piece->GetOriginItemType() : None;
    const EliminateItem* bear = type == BearGeneratorListener ? piece->GetItemController() : nullptr;
    if (type == DoughNut || type == DoughNut1) {
      work += ItemToExitPathLength(DoughNut, *grid);
      --targetCount;
    } else if (bear && std::ranges::count(bears, bear) == 0) {
      bears.push_back(bear);
      work += bear->BroadLifeCount() + kDoughnutsPerBear * newPieceDistance;
      targetCount -= kDoughnutsPerBear;
    }
  }
  return work + std::max(targetCount, 0) * newPieceDistance;
}

// What collectors take before the goal gets any.
int CountCollect(const EliminatePage& page, Type collectType) {
  int work = 0;
  for (const auto& collector : page.collectors) {
    if (collector && collector->CollectType() == collectType) work += collector->Piece().LifeIndex() + 1;
  }
  return work;
}

// For objects that break with their weakest part.
int ControllerListenerMinLifeCounts(const EliminatePage& page, Type itemType) {
  int work = 0;
  ForEachWhole(page, [&](const EliminateItem& whole) {
    if (whole.GetItemType() != itemType) return;
    std::optional<int> least;
    for (const auto& part : whole.GetListeners()) {
      if (part) least = std::min(least.value_or(std::numeric_limits<int>::max()), part->LifeIndex() + 1);
    }
    work += least.value_or(0);
  });
  return work;
}

int WorkOf(const WorkRow& row, const EliminatePage& page, int missing) {
  int work = 0;
  for (const Term& term : row.terms) {
    const Lives lives = ItemLifeTotalCounts(page, term.type, /*shouldMergeType=*/false);
    work += lives.total + term.leftBehind * lives.itemCount;
    if (term.supplies) missing -= lives.itemCount;
  }
  return work + row.workPerMissing * std::max(missing, 0);
}

}  // namespace

int WorkFor(Type target, const EliminatePage& page, const Targets& targets, int movesLeft) {
  const auto missing = [&](Type type) { return targets.TargetCount(type, /*includePreCount=*/true); };
  if (target == Coin) return movesLeft;
  if (target == DoughNut || target == DoughNut1) return CountDoughnutPathLength(page, missing(target));
  if (target == WaferBiscuits) return ControllerListenerMinLifeCounts(page, target);
  if (std::ranges::count(kLivesOfFamily, target) > 0) {
    return ItemLifeTotalCounts(page, target, /*shouldMergeType=*/true).total;
  }
  for (const WorkRow& row : kWorkRows) {
    if (std::ranges::count(row.targets, target) == 0) continue;
    return WorkOf(row, page, missing(row.countedGoal == None ? target : row.countedGoal));
  }
  return missing(target) + CountCollect(page, target);
}

int WorkHistory::ComputeTargetCurrentCount(const EliminatePage& page, const Targets& targets, int movesLeft) {
  const std::vector<Type> types = targets.GetTargetItemTypes();
  std::vector<int> snapshot;
  for (const Type target : types) snapshot.push_back(WorkFor(target, page, targets, movesLeft));
  Add(types, std::move(snapshot));
  return Now();
}

void WorkHistory::Add(std::span<const Type> types, std::vector<int> snapshot) {
  text += engine::Format("{0} : ", targetCountList.size());
  for (size_t i = 0; i < types.size(); ++i) text += engine::Format("{0}={1} \t", ItemTypeName(types[i]), snapshot[i]);
  text += engine::Format("总量={0}", Sum(snapshot));
  if (!targetCountList.empty()) text += engine::Format(" \t变化量= {0}", Now() - Sum(snapshot));
  text += '\n';
  targetCountList.push_back(std::move(snapshot));
}

int WorkHistory::Base() const { return targetCountList.empty() ? 1 : std::max(Sum(targetCountList.front()), 1); }
int WorkHistory::Now() const { return targetCountList.empty() ? 0 : Sum(targetCountList.back()); }

float WorkHistory::ShareDone() const {
  return targetCountList.empty() ? -1 : engine::Clamp01(1 - static_cast<float>(Now()) / static_cast<float>(Base()));
}

int WorkHistory::Advance(int moves) const {
  int advance = 0;
  const int count = static_cast<int>(targetCountList.size());
  for (int later = std::max(count - moves, 1); later < count; ++later) {
    const std::vector<int>&before = targetCountList[later - 1], &after = targetCountList[later];
    for (size_t goal = 0; goal < after.size(); ++goal) advance += std::max(before[goal] - after[goal], 0);
  }
  return advance;
}

}  // namespace deriz
