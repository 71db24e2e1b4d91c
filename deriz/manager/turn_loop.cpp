#include "deriz/manager/turn_loop.h"

#include <algorithm>
#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/ending.h"
#include "deriz/manager/host_props.h"
#include "deriz/manager/interaction.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/pages.h"
#include "deriz/manager/player_moves.h"
#include "deriz/manager/strategy/planner.h"
#include "deriz/reactions/almost_win.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/shuffle.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"

namespace deriz {
namespace {

using Sound = EliminateSoundType;

constexpr int kCascadesForWow = 5;
constexpr int kCascadesForSuper = 8;
constexpr int kMovesForAlmostWin = 2;

}  // namespace

TurnLoop::TurnLoop(LevelRun& run, Ending& ending)
    : run(run), ending(ending), turn(run.loop), moves(turn.moveMade.On([this] { OnMoveMade(); })) {}

void TurnLoop::Update() {
  const bool wasQuiet = std::exchange(turn.lastPassWasQuiet, false);
  if (run.pages.IsPageMove()) return;
  if (turn.startForbidCountDown > 0) {
    --turn.startForbidCountDown;
    return;
  }

  if (run.Page().WindWave()) turn.CheckFall(/*isLast=*/false);
  if (!run.reactions.IsRefreshing()) run.mover.CheckFalling();

  if (run.outcome.IsInWinState()) {
    ending.StepBonusTime();
  } else if (Judge() && TakesInput()) {
    run.interaction.Interaction();
  } else {
    // Forgets the swap that a finger has begun: it may be lifted unseen, and the next touch mustn't go on with it.
    run.interaction.ClearInteractInfo();
  }
  // Judges again which booster could win, now that all pieces have arrived.
  if (turn.lastPassWasQuiet && !wasQuiet) run.boosters.CheckUIPropPromptState();
}

void TurnLoop::LateUpdate() {
  if (!turn.shouldDynamicStrategyRehearsal) return;
  run.planner.Rehearsal();
  turn.shouldDynamicStrategyRehearsal = false;
  turn.CheckFall(/*isLast=*/false);
  turn.CheckGridsReactions();
}

// The order of these tests is a rule of the game. Returns false if the level or its page is over, which ends the pass.
bool TurnLoop::Judge() {
  if (IsReactionsLooping(/*forbidEmptyAndFalling=*/true)) return true;
  if (turn.IsPageBusyWithNoFlyingInfo()) {
    turn.lastStateIsBusy = true;
    turn.lastStateIsIdle = false;
    return true;
  }
  if (IsReactionsLooping(/*forbidEmptyAndFalling=*/false)) {
    turn.lastStateIsBusy = false;
    return true;
  }
  if (turn.IsPageBusy()) {
    turn.lastStateIsBusy = turn.lastStateIsIdle = false;
    return true;
  }

  if (!std::exchange(turn.isStartShow, false) && !OnStableBoard()) return false;
  if (!turn.lastStateIsIdle) turn.CheckFall(/*isLast=*/true);
  turn.lastStateIsIdle = true;
  turn.lastStateIsBusy = false;
  return true;
}

bool TurnLoop::OnStableBoard() {
  if (std::exchange(turn.interactSucceed, false)) {
    OnOneInteractionDone();
  } else if (turn.shouldGridStableTutoral && !run.boosters.IsPropReacting() && !turn.IsActive()) {
    turn.shouldGridStableTutoral = false;
    run.ShowTutoral(/*advance=*/true);
  }

  const bool falling = run.mover.IsSomethingFalling(/*shouldReset=*/true);
  if (run.reactions.IsRefreshing()) {
    run.boosters.ClearFunctionButtonState();
    return true;
  }

  // The end of the move may have set something off just now.
  const bool somethingComes = !turn.waitToGenerate.IsOpen() || run.reactions.somethingFlying.Peek();
  const bool settled = !falling && !somethingComes && !turn.IsGridsFallLocked();
  if (settled) {
    if (ending.Decide(turn.refreshCount)) return false;
    if (run.Page().IsPageTargetFinished()) run.pages.ViewPageMoveToNext();
    if (run.pages.IsPageMove()) return false;
  }

  const bool mayPlace = run.outcome.State() == GameState::PLAYING && !run.boosters.IsPropReacting();
  if (mayPlace && run.props.PlaceQueued()) return true;

  const bool boardMayChange =
      falling || somethingComes || turn.shouldCheckFall || run.reactions.IsSomthetingSynthetic();
  if (turn.shouldHint && run.input.IsOpen() && !boardMayChange) FindHintOrRefresh();
  run.mover.ResetSortingOrderCount();
  turn.lastPassWasQuiet = settled;
  return true;
}

bool TurnLoop::TakesInput() const {
  return run.moves.Left() >= 1 && !run.targets.IsWinned(/*isJustState=*/true) &&
         run.outcome.State() == GameState::PLAYING && run.input.IsOpen() && !run.tutorial.ShouldForbidInteraction() &&
         !run.reactions.IsRefreshing();
}

bool TurnLoop::IsReactionsLooping(bool forbidEmptyAndFalling) {
  if (!forbidEmptyAndFalling && (turn.lastStateIsBusy || run.reactions.IsLastSomethingFlyingAndCurrentNoFly())) {
    turn.shouldCheckGridReaction = true;
  }
  if (!std::exchange(turn.shouldCheckGridReaction, false)) return false;

  const std::vector<EliminateReactInfo> matches = run.rules.DerizSynthetic(forbidEmptyAndFalling);
  if (matches.empty()) return false;
  ++turn.comboCount;
  turn.PlayComboSound();
  run.player.SyntheticReactions(matches, /*isAutoFall=*/true);
  return true;
}

void TurnLoop::FindHintOrRefresh() {
  if (turn.IsGridsFallLocked() || run.tutorial.ShouldTutoral()) return;

  std::vector<EliminateRefreshInfo> shuffle;
  if (auto hint = run.rules.FindMostHint(); hint || !turn.shouldRefresh) {
    run.mover.ShowHint(std::move(hint));
  } else if (run.rules.RefreshGrids(shuffle)) {
    run.reactions.shuffle.RefreshGrids(std::move(shuffle));
    run.PlaySound(Sound::Refresh);
    ++turn.refreshCount;
  } else {
    run.host.TellAboutLevel(run.host.RefreshToMany, turn.refreshCount);
  }
  turn.shouldHint = turn.shouldRefresh = false;
}

// A move whose bookkeeping is still open is finished first.
void TurnLoop::OnMoveMade() {
  if (turn.interactSucceed) OnOneInteractionDone();
  run.moves.Use();
  run.ChoosePropSegment();
  turn.interactSucceed = true;
  turn.CheckGridsReactions();
}

void TurnLoop::OnOneInteractionDone() {
  turn.moveEnding.Raise(turn.destroyedTypes);
  run.Page().SpreadOneInteractionDoneEvent();
  turn.destroyedTypes.reset();

  turn.shouldHint = turn.shouldRefresh = true;
  run.ShowTutoral(/*advance=*/true);
  ShowPraise();
  turn.comboCount = turn.refreshCount = 0;
  for (const auto& listener : run.host.OnOneInteractionDoneListener) run.host.TellAboutLevel(listener);
  turn.moveDone.Raise();
  run.AddCurrentRoundDynamicStrategyPropExecuteInfor();

  if (!turn.existSomeReactionClearAllTarget && run.moves.Left() <= kMovesForAlmostWin) {
    turn.existSomeReactionClearAllTarget = ExistSomeReactionClearAllTarget(run, /*isUIPropJudge=*/false).has_value();
  }
}

void TurnLoop::ShowPraise() {
  if (turn.comboCount >= kCascadesForSuper) {
    run.PlaySound(run.random.Whole(0, 10) % 2 == 1 ? Sound::PraiseSuper : Sound::PraiseGood);
  } else if (turn.comboCount >= kCascadesForWow) {
    run.PlaySound(Sound::PraiseWOW);
  }
}

}  // namespace deriz
