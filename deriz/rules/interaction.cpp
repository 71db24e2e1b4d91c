#include "deriz/rules/interaction.h"

#include <cmath>

#include "deriz/board/pages/page.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/touch_host.h"
#include "engine/core/scene.h"
#include "engine/system/input.h"

namespace deriz {
namespace {

using engine::Vec2;

constexpr float DOUBLE_TAP_TIME_GAP = 5;
// The slack keeps the square's very edge inside it, whatever the rounding of the two places.
constexpr float kReach = GRID_COLLIDER_SIZE / 2 + 1e-5f;

}  // namespace

void EliminateInteraction::Interaction() {
  Touch touch = GetInteractInfo();
  if (MyInteractInfo) MyInteractInfo(touch.type, touch.position);

  if (touch.type == InteractType::begin) {
    Begin(touch.position);
  } else if (touch.type != InteractType::none && currentSelectedGrid) {
    if (GridUnder(touch.position) != currentSelectedGrid) {
      Swipe(touch.position);
    } else if (touch.type == InteractType::end) {
      Tap();
    }
  } else if (touch.type == InteractType::end) {
    ClearInteractInfo();
  }
}

bool EliminateInteraction::WinInteraction() {
  const Touch touch = GetInteractInfo();
  if (lastSelectedLeftTime > -1) lastSelectedLeftTime -= engine::kStep;
  if (touch.type != InteractType::end) return false;
  if (lastSelectedLeftTime < 0) {
    lastSelectedLeftTime = DOUBLE_TAP_TIME_GAP;
    winInteractCount = 0;
  }
  ++winInteractCount;
  return true;
}

void EliminateInteraction::ClearInteractInfo() {
  currentSelectedGrid = nullptr;
  lastSelectedLeftTime = -1;
}

// The first finger that is over a cell, or else the last.
EliminateInteraction::Touch EliminateInteraction::GetInteractInfo() const {
  Touch touch;
  for (const engine::Touch& finger : level.Page().Scene().input.Touches()) {
    touch.position = finger.position;
    if (finger.phase == engine::TouchPhase::Began) touch.type = InteractType::begin;
    if (finger.phase == engine::TouchPhase::Moved) touch.type = InteractType::move;
    if (finger.phase == engine::TouchPhase::Ended) touch.type = InteractType::end;
    if (GridUnder(finger.position)) break;
  }
  return touch;
}

void EliminateInteraction::Begin(Vec2 position) {
  level.InteractionBegin();
  EliminateGrid* grid = GridUnder(position);
  if (grid && !level.IsUIPropSelected()) {
    currentSelectedGrid = grid;
    startPosition = position;
    return;
  }
  level.OnlyClickOneGrid(grid);
  ClearInteractInfo();
}

void EliminateInteraction::Tap() {
  EliminateGrid& grid = *currentSelectedGrid;
  if (!level.IsForbidTap() && grid.CanDoubleTap()) {
    level.TryDoubleTap(grid);
    return;
  }
  grid.Clicked();
  level.InteractionFailed();
  ClearInteractInfo();
}

void EliminateInteraction::Swipe(Vec2 position) {
  EliminateGrid& from = *currentSelectedGrid;
  EliminateGrid* to = SwitchDirectionGrid(from, position - startPosition);
  if (to && IsSwitch(from, *to)) {
    level.TrySwitch(from, *to, /*isTutoralSwitch=*/false);
  } else {
    from.SwitchFail(to ? to->Position() : engine::Vec3(level.ScreenToWorld(position)), to);
    level.InteractionFailed();
  }
  ClearInteractInfo();
}

EliminateGrid* EliminateInteraction::GridUnder(Vec2 screenPosition) const {
  return GetDistanceJudgeGrid(level.ScreenToWorld(screenPosition));
}

EliminateGrid* EliminateInteraction::GetDistanceJudgeGrid(Vec2 position) const {
  for (EliminateGrid* grid : level.Page().AllGrids()) {
    const Vec2 offset = position - grid->Position().XY();
    if (std::abs(offset.x) <= kReach && std::abs(offset.y) <= kReach) return grid;
  }
  return nullptr;
}

EliminateGrid* EliminateInteraction::SwitchDirectionGrid(const EliminateGrid& startGrid, Vec2 startTOendVector) const {
  const auto [x, y] = startTOendVector;
  return startGrid.Neighbour(std::abs(x) > std::abs(y) ? Coord{0, x > 0 ? 1 : -1} : Coord{y > 0 ? 1 : -1, 0});
}

bool EliminateInteraction::IsNeighbor(const EliminateGrid& gridA, const EliminateGrid& gridB) {
  return std::abs(gridA.hIndex - gridB.hIndex) + std::abs(gridA.wIndex - gridB.wIndex) == 1;
}

bool EliminateInteraction::IsSwitch(const EliminateGrid& gridA, const EliminateGrid& gridB) {
  return IsNeighbor(gridA, gridB) && !IsStoppedByClapboard(gridA, gridB) && gridA.CanSwitch() && gridB.CanSwitch();
}

}  // namespace deriz
