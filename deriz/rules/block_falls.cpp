// Objects of several cells that fall as one block.
#include <algorithm>

#include "deriz/board/cells/cell.h"
#include "deriz/board/pieces/controller_move.h"
#include "deriz/rules/falls.h"

namespace deriz {
namespace {

using Part = ControllerMove::Part;

EliminateGrid& CellOf(const Part& part) { return *part.item->GetContainGrid(); }
bool IsInFront(const Part& part) { return part.offsetIndex.h == 0; }
bool Receives(const EliminateGrid* cell) { return cell && cell->CanFallTo(EliminateLayer::Middle); }

EliminateGrid* StraightOn(const EliminateGrid& cell) {
  const auto next = std::ranges::find_if(cell.GetNextGrids(), &NextGrid::straight);
  return next == cell.GetNextGrids().end() ? nullptr : next->grid;
}

// Whether a part gets to a position through its cell's portal or, if that has none, through free cells straight on.
bool Reaches(const EliminateGrid& from, Coord target) {
  if (const EliminatePortal* portal = from.ExistPortal()) {
    return portal->outterGrid->At() == target && Receives(portal->outterGrid);
  }
  const EliminateGrid* cell = &from;
  for (int step = 0; step < MAX_GRID_HEIGHT; ++step) {
    cell = StraightOn(*cell);
    if (!Receives(cell)) return false;
    if (cell->At() == target) return true;
  }
  return false;
}

// If only some of the front cells have portals, returns how far the first one leads that stays in its row or column.
std::optional<Coord> JumpOfMixedFront(const std::vector<EliminateGrid*>& fronts) {
  if (std::ranges::all_of(fronts, &EliminateGrid::ExistPortal)) return std::nullopt;
  for (const EliminateGrid* front : fronts) {
    const EliminatePortal* portal = front->ExistPortal();
    if (!portal) continue;
    if (const Coord offset = portal->outterGrid->At() - front->At(); offset.h == 0 || offset.w == 0) return offset;
  }
  return std::nullopt;
}

// Whether the part's own portal ends at the right position, with room beyond it for the part's whole column.
bool PassesPortal(const Part& part, const EliminateGrid& target) {
  const EliminatePortal* portal = CellOf(part).ExistPortal();
  if (!portal || portal->outterGrid->At() != target.At() + part.offsetIndex) return false;
  const EliminateGrid* cell = portal->outterGrid;
  for (int left = part.columnCount; Receives(cell); cell = StraightOn(*cell)) {
    if (--left == 0) return true;
  }
  return false;
}

bool CanFollow(const Part& part, Coord offset, const FallMaps& maps) {
  const EliminateGrid& from = CellOf(part);
  return std::ranges::any_of(from.GetNextGrids(), [&](const NextGrid& next) {
    const EliminateGrid& to = *next.grid;
    return to.At() == from.At() + offset && Receives(&to) && !to.IsMissleLock() && !to.IsGenerateLock() &&
           (next.straight || !maps.highWeights[to.At()]);
  });
}

// The front row must be able to take the step, and for a slide also the flank that leads.
bool FollowsStep(const ControllerMove& block, Coord offset, const FallMaps& maps) {
  if (offset.w != 0 && block.Controller().GetItemType() == EliminateItemType::Penguin) return false;
  const std::vector<Part>& parts = block.Parts();
  const auto columnOf = [](const Part& part) { return part.offsetIndex.w; };
  const int flank = offset.w > 0 ? columnOf(std::ranges::max(parts, {}, columnOf)) : 0;
  return std::all_of(parts.begin() + 1, parts.end(), [&](const Part& part) {
    const bool leads = IsInFront(part) || (offset.w != 0 && columnOf(part) == flank);
    return !leads || CanFollow(part, offset, maps);
  });
}

}  // namespace

Falls::Way Falls::ControllerNextGrid(const ControllerMove& block, bool ignoreDynamicStrategy) {
  const EliminateItem* lead = block.ItemToMove();
  if (!lead) return {};
  const EliminateGrid& from = *lead->GetContainGrid();
  const std::vector<EliminateGrid*> fronts = block.FrontGrids();

  Way way;
  bool follows = false;
  if (const std::optional<Coord> jump = JumpOfMixedFront(fronts)) {
    way = {from.Neighbour(*jump)};
    follows =
        std::ranges::all_of(fronts, [&](const EliminateGrid* cell) { return Reaches(*cell, cell->At() + *jump); });
  } else if (way = NextGridToFall(*lead, ignoreDynamicStrategy); way.portal) {
    follows = std::ranges::all_of(block.Parts(),
                                  [&](const Part& part) { return !IsInFront(part) || PassesPortal(part, *way.grid); });
  } else if (way.grid) {
    follows = FollowsStep(block, way.grid->At() - from.At(), maps);
  }
  return follows && block.FitsAt(*way.grid, way.portal != nullptr) ? way : Way{};
}

// A block supplies only the cells that its whole front can pass.
void Falls::FloodBelowBlock(const ControllerMove& block, Grid<bool>& reached) {
  std::vector<EliminateGrid*> fronts = block.FrontGrids();
  bool allAdvanced = true;
  for (int pass = 0; !fronts.empty() && pass < GetTotalGridCount(); ++pass) {  // portals may form a ring
    for (EliminateGrid*& front : fronts) {
      reached[front->At()] = true;
      front = front->ExistPortal() ? front->ExistPortal()->outterGrid : StraightOn(*front);
    }
    const auto isStopped = [this](const EliminateGrid* front) { return !front || !maps.canFallTo[front->At()]; };
    if (std::erase_if(fronts, isStopped) > 0) allAdvanced = false;
    for (const EliminateGrid* front : fronts) maps.highWeights[front->At()] |= allAdvanced;
  }
}

}  // namespace deriz
