#include "deriz/manager/turn_loop.h"

#include <algorithm>
#include <ranges>

#include "deriz/manager/level_run.h"
#include "deriz/reactions/almost_win.h"

namespace deriz {
namespace {

using Sound = EliminateSoundType;

constexpr Sound kComboSounds[] = {Sound::Eliminate, Sound::Combo,  Sound::Combo1, Sound::Combo2,
                                  Sound::Combo3,    Sound::Combo4, Sound::Combo5};
constexpr int kCascadesForWow = 5;
constexpr int kCascadesForSuper = 8;
constexpr int kMovesForAlmostWin = 2;

}  // namespace

void TurnLoop::Update() {
  lastPassWasQuiet = false;
  if (run.pages.IsPageMove()) return;
  if (startForbidCountDown > 0) {
    --startForbidCountDown;
    return;
  }

  if (run.Page().WindWave()) CheckFall(false);
  if (!run.reactions.IsRefreshing()) run.mover.CheckFalling();

  if (run.outcome.IsInWinState()) {
    run.outcome.StepBonusTime();
  } else if (Judge() && TakesInput()) {
    run.interaction.Interaction();
  }
}

void TurnLoop::LateUpdate() {
  if (!shouldDynamicStrategyRehearsal) return;
  run.planner.Rehearsal();
  shouldDynamicStrategyRehearsal = false;
  CheckFall(false);
  CheckGridsReactions();
}

// The order of these tests is a rule of the game. False ends the pass: the level or its page is over.
bool TurnLoop::Judge() {
  if (IsReactionsLooping(true)) return true;
  if (IsPageBusyWithNoFlyingInfo()) {
    lastStateIsBusy = true;
    lastStateIsIdle = false;
    return true;
  }
  if (IsReactionsLooping(false)) {
    lastStateIsBusy = false;
    return true;
  }
  if (IsPageBusy()) {
    lastStateIsBusy = lastStateIsIdle = false;
    return true;
  }

  if (!std::exchange(isStartShow, false) && !OnStableBoard()) return false;
  if (!lastStateIsIdle) CheckFall(true);
  lastStateIsIdle = true;
  lastStateIsBusy = false;
  return true;
}

bool TurnLoop::OnStableBoard() {
  if (std::exchange(interactSucceed, false)) {
    OnOneInteractionDone();
  } else if (shouldGridStableTutoral && !run.boosters.IsPropReacting() && !IsStirring()) {
    shouldGridStableTutoral = false;
    run.ShowTutoral(/*advance=*/true);
  }

  const bool falling = run.mover.IsSomethingFalling(true);
  if (run.reactions.IsRefreshing()) {
    run.boosters.ClearFunctionButtonState();
    return true;
  }

  // The end of the move may have set something off just now.
  const bool somethingComes = !waitToGenerate.IsOpen() || run.reactions.somethingFlying.Peek();
  const bool settled = !falling && !somethingComes && !IsGridsFallLocked();
  if (settled) {
    if (run.outcome.Decide(refreshCount)) return false;
    if (run.Page().IsPageTargetFinished()) run.pages.ViewPageMoveToNext();
    if (run.pages.IsPageMove()) return false;
  }

  const bool mayPlace = run.outcome.State() == GameState::PLAYING && !run.boosters.IsPropReacting();
  if (mayPlace && run.props.PlaceQueued()) return true;

  const bool boardMayChange = falling || somethingComes || shouldCheckFall || run.reactions.IsSomthetingSynthetic();
  if (shouldHint && run.input.IsOpen() && !boardMayChange) FindHintOrRefresh();
  run.mover.ResetSortingOrderCount();
  lastPassWasQuiet = settled;
  return true;
}

bool TurnLoop::TakesInput() const {
  return run.moves.Left() >= 1 && !run.targets.IsWinned(true) && run.outcome.State() == GameState::PLAYING &&
         run.input.IsOpen() && !run.tutorial.ShouldForbidInteraction() && !run.reactions.IsRefreshing();
}

bool TurnLoop::IsReactionsLooping(bool forbidEmptyAndFalling) {
  if (!forbidEmptyAndFalling && (lastStateIsBusy || run.reactions.IsLastSomethingFlyingAndCurrentNoFly())) {
    shouldCheckGridReaction = true;
  }
  if (!std::exchange(shouldCheckGridReaction, false)) return false;

  const std::vector<EliminateReactInfo> matches = run.rules.DerizSynthetic(forbidEmptyAndFalling);
  if (matches.empty()) return false;
  ++comboCount;
  PlayComboSound();
  run.player.SyntheticReactions(matches, true);
  return true;
}

void TurnLoop::FindHintOrRefresh() {
  if (IsGridsFallLocked() || run.tutorial.ShouldTutoral()) return;

  std::vector<EliminateRefreshInfo> shuffle;
  if (auto hint = run.rules.FindMostHint(); hint || !shouldRefresh) {
    run.mover.ShowHint(std::move(hint));
  } else if (run.rules.RefreshGrids(shuffle)) {
    run.reactions.shuffle.RefreshGrids(std::move(shuffle));
    run.PlaySound(Sound::Refresh);
    ++refreshCount;
  } else {
    run.host.TellAboutLevel(run.host.RefreshToMany, refreshCount);
  }
  shouldHint = shouldRefresh = false;
}

void TurnLoop::OnMoveMade() {
  if (interactSucceed) OnOneInteractionDone();
  run.moves.Use();
  run.ChoosePropSegment();
  interactSucceed = true;
  CheckGridsReactions();
}

void TurnLoop::OnOneInteractionDone() {
  moveEnding.Raise(destroyedTypes);
  run.Page().SpreadOneInteractionDoneEvent();
  destroyedTypes.reset();

  shouldHint = shouldRefresh = true;
  run.ShowTutoral(/*advance=*/true);
  ShowPraise();
  comboCount = refreshCount = 0;
  for (const auto& listener : run.host.OnOneInteractionDoneListener) run.host.TellAboutLevel(listener);
  moveDone.Raise();
  run.AddCurrentRoundDynamicStrategyPropExecuteInfor();

  if (!existSomeReactionClearAllTarget && run.moves.Left() <= kMovesForAlmostWin) {
    existSomeReactionClearAllTarget = ExistSomeReactionClearAllTarget(run, false).has_value();
  }
}

void TurnLoop::ShowPraise() {
  if (comboCount >= kCascadesForSuper) {
    run.PlaySound(run.random.Whole(0, 10) % 2 == 1 ? Sound::PraiseSuper : Sound::PraiseGood);
  } else if (comboCount >= kCascadesForWow) {
    run.PlaySound(Sound::PraiseWOW);
  }
}

void TurnLoop::PlayComboSound() {
  run.PlaySound(kComboSounds[std::min<size_t>(comboCount, std::size(kComboSounds) - 1)]);
}

void TurnLoop::StartPage() {
  interactSucceed = false;
  isStartShow = true;
  destroyedTypes.reset();
  CheckFall(false);
  CheckGridsReactions();
}

void TurnLoop::CheckFall(bool isLast) {
  shouldCheckFall = true;
  isLastCheckFall = isLast;
}

void TurnLoop::CheckGridsReactions() { shouldCheckGridReaction = shouldHint = shouldRefresh = true; }

void TurnLoop::OnRefreshComplete() {
  CheckGridsReactions();
  shouldCheckFall = lastStateIsBusy = true;
}

void TurnLoop::OnOneItemDestroy(EliminateItem& item) {
  run.planner.ClearDestroyedItemID(item);
  destroyedTypes.set(ToInt(item.GetOriginItemType()));
  if (EliminateGrid* grid = item.GetContainGrid()) run.mover.TryExitMove(*grid);
  CheckFall(false);

  // What a cover has hidden may match without anything falling.
  if (item.GetItemLayer() >= EliminateLayer::Up1) {
    CheckGridsReactions();
    lastStateIsBusy = true;
    lastStateIsIdle = false;
  }
}

EliminatePage& TurnLoop::Page() const { return run.Page(); }

void TurnLoop::OnPlanStuck() {
  if (run.IsDynamicStrategyEnabled()) run.OnDynamicStrategyGoWrong();
}

engine::Vec3 TurnLoop::OnExit(const EliminateItem& item) {
  run.PlaySound(item.GetItemType(), kWholePiece);
  return run.GetTargetInfo(item.TargetType()).value_or(engine::Vec3());
}

bool TurnLoop::IsPageBusy() {
  const bool reactionsFly = run.reactions.IsSomethingFlying();
  const bool elementsFly = run.Page().IsSomethingFlying();
  return reactionsFly || elementsFly || run.reactions.IsSwitching() ||
         std::ranges::any_of(run.Page().AllGrids(), [](const EliminateGrid* grid) { return grid->IsGridBusy(); });
}

// Whatever happens on a board, it mostly ends with pieces falling in at the top. So the search begins there.
bool TurnLoop::IsPageBusyWithNoFlyingInfo() const {
  return run.reactions.IsSwitching() ||
         std::ranges::any_of(run.Page().AllGrids() | std::views::reverse, &EliminateGrid::IsGridBusyWithNoMissleInfo);
}

bool TurnLoop::IsGridsFallLocked() const {
  return std::ranges::any_of(run.Page().AllGrids(), [](const EliminateGrid* grid) { return grid->IsFallLocked(); });
}

bool TurnLoop::IsStirring() const {
  const EliminateReact& reactions = run.reactions;
  return !lastStateIsIdle || shouldCheckFall || shouldCheckGridReaction || reactions.IsSwitching() ||
         reactions.IsRefreshing() || reactions.IsSomthetingSynthetic() || reactions.somethingFlying.Peek() ||
         run.props.IsSending();
}

bool TurnLoop::IsAtRest() const {
  return lastPassWasQuiet && !interactSucceed && !shouldGridStableTutoral && !IsStirring() &&
         !run.boosters.IsPropReacting() && !run.tutorial.ShouldForbidInteraction();
}

}  // namespace deriz
