#include "deriz/manager/interaction.h"

#include <algorithm>
#include <cmath>

#include "deriz/board/pages/page.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/player_moves.h"
#include "deriz/rules/board_view.h"
#include "engine/core/scene.h"
#include "engine/system/input.h"

namespace deriz {
namespace {

using engine::Vec2;

constexpr float DOUBLE_TAP_TIME_GAP = 5;
// The slack keeps the very edge of the square inside it, despite rounding.
constexpr float kReach = GRID_COLLIDER_SIZE / 2 + 1e-5f;
// No finger keeps quite still. So a tap at a cell's rim may slip this far into the next cell.
constexpr float kSlip = GRID_COLLIDER_SIZE / 4;
// A swipe that begins at the far rim may end before it has left the cell. If it is this long, it isn't a tap.
constexpr float kShortSwipe = GRID_COLLIDER_SIZE / 2;

EliminateInteraction::InteractType TypeOf(engine::TouchPhase phase) {
  using Type = EliminateInteraction::InteractType;
  switch (phase) {
    case engine::TouchPhase::Began:
      return Type::begin;
    case engine::TouchPhase::Moved:
      return Type::move;
    case engine::TouchPhase::Ended:
      return Type::end;
    case engine::TouchPhase::Other:
      return Type::none;
  }
  return Type::none;
}

}  // namespace

void EliminateInteraction::Interaction() {
  Touch touch = GetInteractInfo();
  if (MyInteractInfo) MyInteractInfo(touch.type, touch.position);

  if (touch.type == InteractType::begin) {
    Begin(touch.position);
  } else if (touch.type != InteractType::none && currentSelectedGrid) {
    if (IsSwipe(touch)) {
      Swipe(touch.position);
    } else if (touch.type == InteractType::end) {
      Tap();
    }
  } else if (touch.type == InteractType::end) {
    ClearInteractInfo();
  }
}

bool EliminateInteraction::WinInteraction() {
  if (lastSelectedLeftTime > -1) lastSelectedLeftTime -= engine::kStep;
  if (std::ranges::count(run.Touches(), engine::TouchPhase::Ended, &engine::Touch::phase) == 0) return false;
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

// Follows one finger until it is up, or until another comes down on a cell. One that comes down beside the board is
// only followed if no other finger holds a cell.
EliminateInteraction::Touch EliminateInteraction::GetInteractInfo() {
  const std::vector<engine::Touch> touches = run.Touches();
  const auto followed = [&] {
    return std::ranges::find_if(touches, [this](const engine::Touch& touch) { return touch.finger == finger; });
  };
  for (const engine::Touch& touch : touches) {
    if (touch.phase != engine::TouchPhase::Began) continue;
    const bool onCell = GridUnder(touch.position);
    if (onCell || !currentSelectedGrid || followed() == touches.end()) finger = touch.finger;
    if (onCell) break;
  }
  const auto touch = followed();
  if (touch == touches.end()) return {};
  if (touch->phase == engine::TouchPhase::Ended) finger.reset();
  return {TypeOf(touch->phase), touch->position};
}

void EliminateInteraction::Begin(Vec2 position) {
  // The touch that continues a lesson mustn't make a move as well.
  const bool continuesLesson = run.tutorial.IsNoInteractTutoral();
  run.player.InteractionBegin();
  EliminateGrid* grid = continuesLesson ? nullptr : GridUnder(position);
  if (grid && !run.boosters.IsUIPropSelected()) {
    currentSelectedGrid = grid;
    startPosition = position;
    return;
  }
  run.player.OnlyClickOneGrid(grid);
  if (!grid) run.player.InteractionFailed();
  ClearInteractInfo();
}

void EliminateInteraction::Tap() {
  EliminateGrid& grid = *currentSelectedGrid;
  if (!run.player.IsForbidTap() && grid.CanDoubleTap()) {
    run.player.TryDoubleTap(grid);
    return;
  }
  grid.Clicked();
  run.player.InteractionFailed();
  ClearInteractInfo();
}

void EliminateInteraction::Swipe(Vec2 position) {
  EliminateGrid& from = *currentSelectedGrid;
  EliminateGrid* to = SwitchDirectionGrid(from, position - startPosition);
  if (to && IsSwitch(from, *to)) {
    run.player.TrySwitch(from, *to, /*isTutoralSwitch=*/false);
  } else {
    from.SwitchFail(to ? to->Position() : engine::Vec3(run.ScreenToWorld(position)), to);
    run.player.InteractionFailed();
  }
  ClearInteractInfo();
}

bool EliminateInteraction::IsSwipe(const Touch& touch) const {
  const float way = Distance(run.ScreenToWorld(startPosition), run.ScreenToWorld(touch.position));
  if (GridUnder(touch.position) != currentSelectedGrid) return way > kSlip;
  return touch.type == InteractType::end && way > kShortSwipe;
}

EliminateGrid* EliminateInteraction::GridUnder(Vec2 screenPosition) const {
  return GetDistanceJudgeGrid(run.ScreenToWorld(screenPosition));
}

EliminateGrid* EliminateInteraction::GetDistanceJudgeGrid(Vec2 position) const {
  for (EliminateGrid* grid : run.Page().AllGrids()) {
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
