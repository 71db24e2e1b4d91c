#include "deriz/board/pieces/controller_move.h"

#include <algorithm>
#include <ranges>

#include "deriz/board/cells/cell.h"

namespace deriz {
namespace {

Coord CellOf(const engine::Ref<EliminateItem>& part) { return part->GetContainGrid()->At(); }

}  // namespace

ControllerMove::ControllerMove(EliminateItem& controller) : controller(controller) {
  std::vector<engine::Ref<EliminateItem>> parts = controller.GetListeners();
  std::ranges::sort(parts, {}, CellOf);
  for (const auto& part : parts) {
    const Coord at = CellOf(part);
    const auto below = std::ranges::find(parts, at + Offset(EliminateDirection::Down), CellOf);
    const auto inColumn = std::ranges::count(parts, at.w, [](const auto& other) { return CellOf(other).w; });
    if (part->GetContainGrid() == controller.GetContainGrid()) controllerIndex = items.size();
    items.push_back({part, at - CellOf(parts.front()),
                     below == parts.end() ? -1 : static_cast<int>(below - parts.begin()), static_cast<int>(inColumn)});
  }
  controllerOffset = controller.Position() - parts.front()->Position();
}

ControllerMove* ControllerMove::Of(const EliminateItem* part) {
  const EliminateItem* whole = part ? part->GetItemController() : nullptr;
  return whole ? whole->GetControllerMove() : nullptr;
}

EliminateItem* ControllerMove::ItemToMove() const {
  const bool isWhole = std::ranges::all_of(items, [](const Part& part) { return part.item && !part.item->IsDying(); });
  return isWhole && !controller.IsDying() ? items.front().item.Get() : nullptr;
}

std::vector<EliminateGrid*> ControllerMove::FrontGrids() const {
  std::vector<EliminateGrid*> fronts;
  for (const Part& part : items) {
    if (part.item && part.offsetIndex.h == 0) fronts.push_back(part.item->GetContainGrid());
  }
  return fronts;
}

// A cell with a belt isn't free: the belt would tear the object apart.
bool ControllerMove::IsFree(const EliminateGrid* cell) const {
  if (!cell || cell->ExistConveyBelt()) return false;
  const EliminateItem* there = cell->GetDerizItem();
  return there ? there->GetItemController() == &controller : !cell->IsFallFreezed();
}

// While the object passes a portal, an upper part that finds no room beyond it moves down on this side.
std::optional<std::vector<EliminateGrid*>> ControllerMove::CellsAt(EliminateGrid& nextGrid, bool throughPortal) const {
  std::vector<EliminateGrid*> cells;
  for (const Part& part : items) {
    EliminateGrid* cell = nextGrid.Neighbour(part.offsetIndex);
    if (!IsFree(cell)) {
      const bool isBehind = CellOf(part.item) != CellOf(items.front().item) + part.offsetIndex;
      if (part.nextItemIndex < 0 || !(throughPortal || isBehind)) return std::nullopt;
      cell = items[part.nextItemIndex].item->GetContainGrid();
    }
    if (std::ranges::count(cells, cell) > 0) return std::nullopt;
    cells.push_back(cell);
  }
  return cells;
}

void ControllerMove::ControllerFallTo(EliminateGrid& nextGrid, float leavingSpeed) {
  const std::vector<EliminateGrid*> cells = CellsAt(nextGrid, /*throughPortal=*/true).value();
  for (const Part& part : items) part.item->GetContainGrid()->LeaveFrom(*part.item, leavingSpeed);
  for (size_t i = 0; i < items.size(); ++i) cells[i]->FallTo(*items[i].item);
  controller.FallTo(*cells[controllerIndex]);
  controller.SetSortingOrder(cells[controllerIndex]->hIndex, cells[controllerIndex]->wIndex);
}

void ControllerMove::StartFall() {
  for (const Part& part : items | std::views::drop(1)) part.item->StartFall(false);
}

void ControllerMove::UpdatePosition() {
  const engine::Vec3 lead = items.front().item->Position();
  for (const auto& [item, offset, below, count] : items | std::views::drop(1)) {
    if (item) item->SetPosition(lead + engine::Vec3(offset.w, offset.h) * GRID_SIDE_SIZE);
  }
  controller.SetPosition(lead + controllerOffset);
}

void ControllerMove::FinishFall() {
  for (const Part& part : items) {
    if (part.item && part.item->IsFalling()) part.item->FinishFall();
  }
}

}  // namespace deriz
