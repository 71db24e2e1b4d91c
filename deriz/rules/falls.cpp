#include "deriz/rules/falls.h"

#include <algorithm>
#include <ranges>

#include "deriz/board/board_host.h"
#include "deriz/board/cells/spawner.h"
#include "deriz/board/pages/page.h"
#include "deriz/board/pieces/controller_move.h"
#include "deriz/rules/fall.h"
#include "deriz/rules/fall_host.h"
#include "engine/core/random.h"

namespace deriz {
namespace {

using enum EliminateLayer;

bool TossIsOdd(engine::Random& random) { return random.Whole(0, 10) % 2 == 1; }

bool HasLockedCover(const EliminateGrid& grid) {
  const auto covers = grid.GetAllItems() | std::views::drop(ToInt(Up1));
  return std::ranges::any_of(covers, [](auto* cover) { return cover && cover->IsItemLocked() && cover->EnableFall(); });
}

// True of most pieces in most checks, and much quicker than looking for a way.
bool IsHemmedIn(const EliminateGrid& grid) {
  for (const NextGrid& next : grid.GetNextGrids()) {
    if (next.grid->CanFallToWithNoFallLock(Middle)) return false;
  }
  return !grid.ExistPortal();
}

Fall::Followers FollowersIn(const EliminateGrid& grid) {
  Fall::Followers followers;
  for (EliminateItem* item : grid.GetAllItems()) {
    if (item && item != grid.GetDerizItem() && item->EnableFall() && item->CanFall()) followers.emplace_back(item);
  }
  return followers;
}

// Whether the cell will be free in a moment. Then the piece above waits for it and doesn't slide.
bool IsAboutToOpen(const EliminateGrid& grid) {
  const EliminateItem* item = grid.GetDerizItem();
  return grid.IsFallLocked() || grid.IsMissleLock() || (item && (item->IsDying() || item->IsItemLocked()));
}

// Whether the pieces that are planned to go first, from this cell on, can really make room.
bool PlannedChainMoves(const EliminateGrid* grid) {
  for (int step = 0; grid && step < GetTotalGridCount(); ++step) {
    const EliminateItem* item = grid->GetDerizItem();
    if (!item || item->IsDying() || !item->object.Active()) return true;
    if (grid->IsFallFreezed() || !item->EnableFall()) return false;
    const auto next = std::ranges::find_if(grid->GetNextGrids(), [item](const NextGrid& candidate) {
      return candidate.grid->plan.IsDynamicStrategyItemIDExist(item->dynamicStrategyID);
    });
    grid = next == grid->GetNextGrids().end() ? nullptr : next->grid;
  }
  return false;
}

// Takes new pieces from the spawner of the cell at that side, if they fall the same way and no wall is in between.
OneGridItems NeighborGridSpawn(EliminateGrid& spawnedToGrid, EliminateDirection side) {
  const EliminateDirection direction = spawnedToGrid.GetCurrentDirection();
  EliminateGrid* lender = spawnedToGrid.Neighbour(Offset(side));
  if (!lender || lender->GetCurrentDirection() != direction) return {};
  if (spawnedToGrid.ExistClapBoard(side) || lender->ExistClapBoard(OppositeDirection(direction))) return {};
  return lender->Spawn(spawnedToGrid);
}

// A cell that a wall cuts off from its own spawner borrows that of a neighbour at its side.
OneGridItems Spawn(EliminateGrid& grid, engine::Random& random) {
  using enum EliminateDirection;
  const EliminateDirection direction = grid.GetCurrentDirection();
  if (!grid.ExistClapBoard(OppositeDirection(direction))) return grid.Spawn(grid);

  const EliminateDirection oddSide = direction == Up || direction == Down ? Right : Down;
  const EliminateDirection firstSide = TossIsOdd(random) ? oddSide : OppositeDirection(oddSide);
  const OneGridItems made = NeighborGridSpawn(grid, firstSide);
  return made.middleLayerItem ? made : NeighborGridSpawn(grid, OppositeDirection(firstSide));
}

// From the top row down, each row from the left.
template <class F>
void ForEachDownwards(const Cells& grids, F visit) {
  for (int h = MAX_GRID_HEIGHT - 1; h >= 0; --h) {
    for (int w = 0; w < MAX_GRID_WIDTH; ++w) {
      if (EliminateGrid* grid = grids(h, w)) visit(*grid);
    }
  }
}

}  // namespace

Falls::Falls(engine::Scene& scene, FallHost& level, Flights& flights, Effects& effects)
    : level(level), flights(flights), effects(effects), routines(scene) {}

BoardHost& Falls::Board() const { return level.Page().Host(); }

bool Falls::IsSomethingFalling(bool shouldReset) {
  return shouldReset ? std::exchange(isSomethingFalling, false) : isSomethingFalling;
}

void Falls::CheckFalling() {
  bool lockRanOut = false;
  for (EliminateGrid* grid : level.Page().AllGrids()) lockRanOut |= grid->FallLockCountDown(EliminateGrid::kAgeLock);
  if (!level.ShouldCheckFall() && !lockRanOut && !level.IsMissleLockChanged()) return;

  FloodSetWeight();
  const bool ignoreDynamicStrategy = level.IsLastCheckFall();
  ForEachDownwards(level.Page().GetGrids(), [&](EliminateGrid& grid) {
    if (grid.IsFallFreezed() || grid.EnableInDisableOut() || grid.IsFallLocked()) return;
    StartFallFrom(grid, ignoreDynamicStrategy);
    if (grid.CanFallTo(Middle)) Refill(grid, ignoreDynamicStrategy);
  });
}

void Falls::StartFallFrom(EliminateGrid& grid, bool ignoreDynamicStrategy) {
  EliminateItem* item = grid.GetDerizItem();
  if (!item || !item->EnableFall() || !item->CanFall() || HasLockedCover(grid)) return;
  if (const ControllerMove* block = ControllerMove::Of(item)) {
    item = block->ItemToMove();
    if (!item || !item->CanFall()) return;
  } else if (IsHemmedIn(grid)) {
    TossIsOdd(Board().Random());  // draws the number that `NextGridToFall` would have drawn
    return;
  }
  const Way way = WayOf(*item, ignoreDynamicStrategy);
  if (!way.grid) return;
  Fall fall(*item, FollowersIn(*item->GetContainGrid()), /*isSpawned=*/false);
  routines.Run(OneItemFall(std::move(fall), way, ignoreDynamicStrategy));
  RefreshWeight(way.grid->At());
}

void Falls::Refill(EliminateGrid& grid, bool ignoreDynamicStrategy) {
  const OneGridItems made = Spawn(grid, Board().Random());
  if (!made.middleLayerItem) return;
  Fall::Followers followers;
  if (made.upLayerItem) followers.push_back(made.upLayerItem);
  routines.Run(OneItemFall(Fall(*made.middleLayerItem, std::move(followers), /*isSpawned=*/true), {&grid},
                           ignoreDynamicStrategy));
}

void Falls::FloodSetWeight() {
  maps = {};
  for (const EliminateGrid* grid : level.Page().AllGrids()) {
    const EliminateItem* item = grid->GetDerizItem();
    maps.highWeights[grid->At()] = grid->ExistSpawner();
    maps.canFallFrom[grid->At()] = grid->CanFallFrom() && !grid->EnableInDisableOut();
    maps.canFallTo[grid->At()] = !grid->IsFallFreezed() && (!item || item->IsDying());
  }
  Grid<bool> reached;
  ForEachDownwards(level.Page().GetGrids(), [&](const EliminateGrid& grid) {
    if (!maps.canFallFrom[grid.At()]) return;
    if (const ControllerMove* block = ControllerMove::Of(grid.GetDerizItem())) {
      if (block->ItemToMove() == grid.GetDerizItem()) FloodBelowBlock(*block, reached);
    } else {
      Flood(grid, reached);
    }
  });
}

// Marks what lies straight ahead of a piece or a spawner, and goes on through the cells that are free.
void Falls::Flood(const EliminateGrid& source, Grid<bool>& reached) {
  if (std::exchange(reached[source.At()], true)) return;
  const auto supply = [&](const EliminateGrid& grid) {
    maps.highWeights[grid.At()] = true;
    if (maps.canFallTo[grid.At()]) Flood(grid, reached);
  };
  for (const NextGrid& next : source.GetNextGrids()) {
    if (next.straight) supply(*next.grid);
  }
  const EliminatePortal* portal = source.ExistPortal();
  if (portal && !maps.highWeights[portal->outterGrid->At()]) supply(*portal->outterGrid);
}

// The piece that has just set off will go on down its new column.
void Falls::RefreshWeight(Coord start) {
  for (Coord at{start.h - 1, start.w};; --at.h) {
    const EliminateGrid* grid = level.Page().GetGrids().At(at);
    if (!grid || !grid->CanFallToWithNoFallLock(Middle)) return;
    maps.highWeights[at] = true;
  }
}

// A portal first, then straight on, and sideways only into a cell that nothing else will fill.
Falls::Way Falls::NextGridToFall(const EliminateItem& fallItem, bool ignoreDynamicStrategy) {
  const EliminateGrid& grid = *fallItem.GetContainGrid();
  const EliminateLayer layer = fallItem.GetItemLayer();
  const auto isItsTurn = [&](const EliminateGrid& next) {
    return ignoreDynamicStrategy || next.plan.IsDynamicStrategyItemIDDeriz(fallItem.dynamicStrategyID);
  };
  bool heldBack = false;  // from a free cell, by the plan alone

  if (const EliminatePortal* portal = grid.ExistPortal(); portal && portal->outterGrid->CanFallTo(layer)) {
    heldBack = !isItsTurn(*portal->outterGrid);
    if (!heldBack && !portal->outterGrid->ExistSpawner()) return {portal->outterGrid, portal};
  }

  NextGrids candidates;
  for (const NextGrid& next : grid.GetNextGrids()) {
    if (isItsTurn(*next.grid)) {
      candidates.push_back(next);
    } else if (next.straight && next.grid->CanFallTo(layer)) {
      heldBack = true;
    }
  }

  const bool forwards = TossIsOdd(Board().Random());
  EliminateGrid* slide = nullptr;
  for (size_t i = 0; i < candidates.size(); ++i) {
    const auto& [next, straight] = candidates[forwards ? i : candidates.size() - 1 - i];
    if (straight && IsAboutToOpen(*next)) return {};
    if (!next->CanFallTo(layer)) continue;
    if (straight) return {next};
    if (!maps.highWeights[next->At()]) slide = next;
  }

  if (!slide && heldBack && !PlannedChainMoves(candidates.empty() ? nullptr : candidates[0].grid)) level.OnPlanStuck();
  return {slide};
}

Falls::Way Falls::WayOf(const EliminateItem& fallItem, bool ignoreDynamicStrategy) {
  const ControllerMove* block = ControllerMove::Of(&fallItem);
  return block ? ControllerNextGrid(*block, ignoreDynamicStrategy) : NextGridToFall(fallItem, ignoreDynamicStrategy);
}

engine::Routine Falls::OneItemFall(Fall fall, Way way, bool ignoreDynamicStrategy) {
  isSomethingFalling = true;
  Board().PlaySound(EliminateSoundType::FallFinish, way.grid->Position());
  fall.Start(*way.grid);

  while (way.grid) {
    fall.Enter(*way.grid);
    level.OnOneFallChanged();
    if (!fall.Item()) break;  // collected by the cell that it came to

    fall.SetOff(*way.grid, way.portal);
    while (!fall.Arrives()) {
      if (!fall.Step()) co_return;
      isSomethingFalling = true;
      co_await engine::NextStep{};
    }
    if (!fall.Item() || fall.Item()->IsDying()) break;
    if (fall.Item()->IsConveying()) co_return fall.Finish();
    way = WayOf(*fall.Item(), ignoreDynamicStrategy);
  }
  if (way.grid) {
    fall.DropFollowers();
  } else {
    Land(fall);
  }
}

void Falls::Land(Fall& fall) {
  EliminateGrid& grid = *fall.Item()->GetContainGrid();
  fall.FinishOnCell();
  level.OnLanded();
  Board().PlaySound(EliminateSoundType::FallFinish, grid.Position());
  TryExitMove(grid);
  if (EliminateItem* dyed = grid.DyeItem()) Board().GridDye(*dyed);
}

}  // namespace deriz
