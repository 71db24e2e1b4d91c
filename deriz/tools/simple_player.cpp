#include "deriz/tools/simple_player.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/interaction.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/player_moves.h"
#include "deriz/rules/rule.h"
#include "engine/core/scene.h"
#include "engine/system/input.h"

namespace deriz {
namespace {

constexpr int kStepsPerLesson = 16;  // long enough that two touches are no double tap, which does nothing
constexpr int kTries = 2;            // the wind may turn during the first touch, which then has no effect

Move LessonMove(const LevelRun& run) {
  const std::vector<Coord>& cells = run.tutorial.InteractGrids();
  const TutoralWave& wave = run.tutorial.Wave();
  const Coord first = cells.empty() ? run.Page().AllGrids().at(0)->At() : cells[0];
  if (wave.uiProp != PropType::None && wave.uiProp != run.boosters.Selected()) return {first, first, wave.uiProp};
  const bool swaps = cells.size() > 1 && !wave.enableTap && !run.boosters.IsUIPropSelected();
  return {first, swaps ? cells[1] : first};
}

// Hints know nothing of the things that the baby asks for. If the cell has one, this returns a swap that puts it into a
// line of three.
std::optional<Move> SwapForTheBaby(const EliminateGrid& grid) {
  const EliminateItem* thing = grid.GetDerizItem();
  if (!thing || !IsMiniGameItemType(thing->GetItemType())) return std::nullopt;

  for (const EliminateDirection direction : kDirections) {
    const EliminateGrid* to = grid.Neighbour(Offset(direction));
    if (!to || !EliminateInteraction::IsSwitch(grid, *to)) continue;
    const auto alikeTowards = [&](EliminateDirection side) {
      int count = 0;
      for (const EliminateGrid* cell = to; (cell = cell->Neighbour(Offset(side))); ++count) {
        const EliminateGrid& after = cell == &grid ? *to : *cell;
        if (!after.CanDeriz() || after.GetDerizItem()->GetItemType() != thing->GetItemType()) break;
      }
      return count;
    };
    for (const EliminateDirection side : {EliminateDirection::Up, EliminateDirection::Left}) {
      if (alikeTowards(side) + alikeTowards(OppositeDirection(side)) >= 2) return Move{grid.At(), to->At()};
    }
  }
  return std::nullopt;
}

}  // namespace

void Touch(LevelRun& run, const Move& move) {
  const auto pixelOf = [&](Coord cell) { return run.WorldToScreen(run.Page().GetGridPosition(cell.h, cell.w).XY()); };
  if (move.booster != PropType::None && move.booster != run.boosters.Selected()) {
    run.boosters.OnButtonClicked(move.booster);
    if (run.boosters.Selected() != move.booster) return;
  }
  run.scene.input.Press(pixelOf(move.from));
  run.scene.input.Release(pixelOf(move.to));
}

std::optional<Move> UseOfSpecial(LevelRun& run, const EliminateGrid& grid) {
  EliminateItem* piece = grid.GetDerizItem();
  if (!piece || !IsSpecialType(piece->GetItemType())) return std::nullopt;
  if (grid.CanDoubleTap() && !run.player.IsForbidTap()) return Move{grid.At(), grid.At()};

  for (const EliminateDirection direction : kDirections) {
    const EliminateGrid* beside = grid.Neighbour(Offset(direction));
    if (!beside || !EliminateInteraction::IsSwitch(grid, *beside)) continue;
    const EliminateItemType partner = beside->GetDerizItem()->GetItemType();
    if (piece->GetItemType() != EliminateItemType::Exchange || IsDerizItemType(partner) || IsSpecialType(partner)) {
      return Move{grid.At(), beside->At()};
    }
  }
  return std::nullopt;
}

std::optional<Move> HintedMove(LevelRun& run) {
  if (run.tutorial.ShouldTutoral()) return LessonMove(run);
  for (const EliminateGrid* grid : run.Page().AllGrids()) {
    if (const std::optional<Move> move = SwapForTheBaby(*grid)) return move;
  }

  const std::optional<EliminateHintInfo> hint = run.rules.FindMostHint();
  if (hint && hint->switchFromGrid && hint->switchToGrid) {
    return Move{hint->switchFromGrid->At(), hint->switchToGrid->At()};
  }
  for (const EliminateGrid* grid : run.Page().AllGrids()) {
    if (const std::optional<Move> move = UseOfSpecial(run, *grid)) return move;
  }
  return std::nullopt;
}

bool HasHole(const EliminatePage& page) {
  return std::ranges::any_of(page.AllGrids(), [](const EliminateGrid* grid) {
    const EliminateItem* piece = grid->GetDerizItem();
    if (!piece || !IsDerizItemType(piece->GetItemType()) || grid->IsFallFreezed()) return false;
    return std::ranges::any_of(grid->GetNextGrids(), [](const NextGrid& next) {
      return next.straight && next.grid->CanFallTo(EliminateLayer::Middle);
    });
  });
}

bool IsSettled(const LevelRun& run) { return run.outcome.HasEnded() || run.loop.IsAtRest(); }

Progress ProgressOf(const LevelRun& run) { return {run.moves.Used(), run.tutorial.WaveIndex()}; }

void SimplePlayer::Update(LevelRun& run) {
  if (std::exchange(progress, ProgressOf(run)) != ProgressOf(run)) {
    restSteps = 0;
    touches = 0;
    trouble = {};
  }
  if ((IsTouching() && --touchSteps > 0) || !run.loop.IsAtRest()) return;
  const bool isLesson = run.tutorial.ShouldTutoral();
  if (!isLesson && restSteps++ < engine::StepsFor(patience)) return;

  const std::optional<Move> move = isLesson ? HintedMove(run) : choose(run);
  if (!move || touches == kTries) trouble = move ? "the board refuses the hinted move" : "the board has no move";
  if (!move) return;
  Touch(run, *move);
  restSteps = 0;
  ++touches;
  touchSteps = isLesson ? kStepsPerLesson : kStepsPerTouch;
  movesOutsideLessons += !isLesson;
}

}  // namespace deriz
