#include "deriz/elements/conveyer_belt.h"

#include <algorithm>
#include <cmath>

#include "deriz/board/pages/page.h"
#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/looks/conveyer_belt_move.h"
#include "deriz/elements/page_overlays.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/move.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

bool IsCarried(const EliminateItem& piece) {
  using enum EliminateItemType;
  const EliminateItemType type = piece.GetItemType();
  return type != CoverGrass && type != CoverGrass2 && type != Tile;
}

}  // namespace

void Ride(EliminateItem& piece, engine::Vec3 start, engine::Vec3 end, float rate, bool jumps) {
  piece.SetPosition(jumps ? (rate < 0.5f ? start : end) : engine::Lerp(start, end, rate));
  if (jumps) piece.object.SetScale(std::abs(1 - 2 * rate));
}

void EliminateConveyerBelt::SetUp(const EliminateItemData&, CellSpan cells) {
  moveGrids.assign(cells.begin(), cells.end());
  const Coord gap = cells.front()->At() - cells.back()->At();
  isLoop = cells.size() > 2 && std::abs(gap.h) + std::abs(gap.w) == 1;

  std::vector<Coord> path;
  for (EliminateGrid* cell : cells) {
    cell->SetConveryBelt(true);
    path.push_back(cell->At());
  }
  EliminatePage& page = item.Page();
  AddToLayer(page, EliminateConstant::CONVEYER_BELT_SHOW, EliminateLayer::Bottom).Need<AreaShow>().SetCells(path);
  arrows = &AddToLayer(page, EliminateConstant::CONVEYER_BELT_MOVE_ARROW, EliminateLayer::Middle)
                .Need<EliminateConveyerBeltMove>();
  arrows->SetMoveSegments(path, isLoop);
}

void EliminateConveyerBelt::Convey() {
  if (++conveyCount == 1) item.Run(Conveying());
}

engine::Routine EliminateConveyerBelt::Conveying() {
  const engine::Hold awaited = DelayOutcome();  // what it brings together may still win the level
  const float stride = engine::kStep * run.elements.settings.belt.speed;
  for (; conveyCount > 0; --conveyCount) {
    while (IsSwapUnderWay()) co_await engine::NextStep{};
    const std::vector<Load> loads = ConveyItemsToNextGrid();
    for (float rate = stride; rate <= 1; rate += stride) {
      co_await engine::NextStep{};
      Move(loads, rate);
    }
    for (const Load& load : loads) {
      if (!load.item) continue;
      load.item->FinishConvey();
      load.item->ResetTransform();
    }
    run.elements.OnAreaChanged();
  }
  Finish();
}

// The belt has to wait for a swap, which ends by exchanging whatever is in its two cells then.
bool EliminateConveyerBelt::IsSwapUnderWay() const {
  return std::ranges::any_of(
      moveGrids, [](const EliminateGrid* cell) { return cell->GetDerizItem() && cell->GetDerizItem()->IsSwitching(); });
}

// The pieces belong to their next cells from the start of the step.
std::vector<EliminateConveyerBelt::Load> EliminateConveyerBelt::ConveyItemsToNextGrid() {
  std::vector<Load> loads;
  for (size_t i = 0; i < moveGrids.size(); ++i) {
    for (EliminateItem* piece : moveGrids[i]->GetAllItems()) {
      if (!piece || !IsCarried(*piece)) continue;
      piece->StartConvey();
      loads.push_back({piece, piece->Position(), (i + 1) % moveGrids.size()});
      moveGrids[i]->LeaveFrom(*piece, 0);
    }
  }
  for (const Load& load : loads) {
    if (load.item) moveGrids[load.toIndex]->FallTo(*load.item);
  }
  return loads;
}

void EliminateConveyerBelt::Move(const std::vector<Load>& loads, float rate) const {
  arrows->SetRate(rate);
  for (const auto& [piece, start, toIndex] : loads) {
    if (piece) Ride(*piece, start, moveGrids[toIndex]->Position(), rate, /*jumps=*/toIndex == 0 && !isLoop);
  }
}

void EliminateConveyerBelt::Finish() {
  arrows->SetRate(0);
  for (EliminateGrid* cell : moveGrids) {
    run.mover.TryExitMove(*cell);
    run.reactions.dye.CheckGridDye(*cell);
  }
  run.loop.CheckGridsReactions();
  run.loop.CheckFall(/*isLast=*/false);
}

}  // namespace deriz
