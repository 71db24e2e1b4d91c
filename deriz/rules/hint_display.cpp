#include "deriz/rules/hint_display.h"

#include <algorithm>

#include "deriz/board/board_host.h"
#include "deriz/board/cells/cell.h"
#include "deriz/rules/move_curves.h"

namespace deriz {
namespace {

constexpr float kCyclesPerSecond = 0.3f;

using Piece = engine::Ref<EliminateItem>;

bool IsAtRest(const EliminateGrid* grid) { return grid->GetDerizItem() && !grid->GetDerizItem()->IsItemBusy(); }

// Only colours are animated.
Piece ColourIn(const EliminateGrid& grid) {
  return IsDerizItemType(grid.GetDerizItem()->GetItemType()) ? grid.GetDerizItem() : nullptr;
}

void Restore(const EliminateGrid* grid) {
  if (!grid || !grid->GetDerizItem()) return;
  grid->GetDerizItem()->Look().ResetWaveTransform();
  grid->GetDerizItem()->Look().HidePromptGlow();
}

}  // namespace

HintDisplay::HintDisplay(engine::Scene& scene, const BoardHost& board, const MoveCurves& curves)
    : board(board), hintCurves(curves), routines(scene) {}

void HintDisplay::ShowHint(std::optional<EliminateHintInfo> hint, float delay) {
  if (board.IsWin()) return;
  HideHint();
  hintInfo = std::move(hint);
  hintCoroutine = routines.Run(ShowHintCoroutine(delay));
}

void HintDisplay::ReShowHint() {
  if (hintCoroutine) hintCoroutine->Stop();
  hintCoroutine = routines.Run(ShowHintCoroutine(kHintDelay));
}

void HintDisplay::HideHint() {
  if (hintCoroutine) ResetHintInfo();
}

void HintDisplay::ResetHintInfo() {
  if (hintCoroutine) hintCoroutine->Stop();
  hintCoroutine.reset();
  if (!hintInfo) return;
  Restore(hintInfo->switchFromGrid);
  std::ranges::for_each(hintInfo->otherGrids, Restore);
}

engine::Routine HintDisplay::ShowHintCoroutine(float delay) {
  co_await engine::Seconds(delay);
  if (!hintInfo || !hintInfo->switchFromGrid) co_return;
  if (!IsAtRest(hintInfo->switchFromGrid) || !std::ranges::all_of(hintInfo->otherGrids, IsAtRest)) co_return;

  const Piece moving = ColourIn(*hintInfo->switchFromGrid);
  const Coord offset = hintInfo->switchToGrid->At() - hintInfo->switchFromGrid->At();
  const engine::Vec3 step = engine::Vec3(std::clamp(offset.w, -1, 1), std::clamp(offset.h, -1, 1)) * GRID_SIDE_SIZE;
  std::vector<Piece> pulsing;
  for (const EliminateGrid* grid : hintInfo->otherGrids) {
    if (const Piece piece = ColourIn(*grid)) pulsing.push_back(piece);
  }

  float pulse = 1;
  float rate = 0;
  while (moving && std::ranges::all_of(pulsing, &Piece::Get)) {
    moving->Look().GetWaveTransform().SetPosition(step * hintCurves.hintMove(rate));
    moving->Look().GetWaveTransform().SetScale(pulse);
    pulse = hintCurves.hintScale(rate);
    for (const Piece& piece : pulsing) piece->Look().GetWaveTransform().SetScale(pulse);
    rate += engine::kStep * kCyclesPerSecond;
    if (rate > 1) rate = 0;
    co_await engine::NextStep{};
  }
  ResetHintInfo();
}

}  // namespace deriz
