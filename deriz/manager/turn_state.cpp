#include "deriz/manager/turn_state.h"

#include <algorithm>
#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/move.h"

namespace deriz {
namespace {

using Sound = EliminateSoundType;

constexpr Sound kComboSounds[] = {Sound::Eliminate, Sound::Combo,  Sound::Combo1, Sound::Combo2,
                                  Sound::Combo3,    Sound::Combo4, Sound::Combo5};

}  // namespace

void TurnState::StartPage() {
  interactSucceed = false;
  isStartShow = true;
  destroyedTypes.reset();
  CheckFall(/*isLast=*/false);
  CheckGridsReactions();
}

void TurnState::CheckFall(bool isLast) {
  shouldCheckFall = true;
  isLastCheckFall = isLast;
}

void TurnState::CheckGridsReactions() { shouldCheckGridReaction = shouldHint = shouldRefresh = true; }

void TurnState::OnRefreshComplete() {
  CheckGridsReactions();
  shouldCheckFall = lastStateIsBusy = true;
}

void TurnState::OnOneItemDestroy(EliminateItem& item) {
  destroyedTypes.set(ToInt(item.GetOriginItemType()));
  if (EliminateGrid* grid = item.GetContainGrid()) run.mover.TryExitMove(*grid);
  CheckFall(/*isLast=*/false);

  // What a cover has hidden may match without anything falling.
  if (item.GetItemLayer() >= EliminateLayer::Up1) {
    CheckGridsReactions();
    lastStateIsBusy = true;
    lastStateIsIdle = false;
  }
}

EliminatePage& TurnState::Page() const { return run.Page(); }

void TurnState::OnPlanStuck() {
  if (run.IsDynamicStrategyEnabled()) run.OnDynamicStrategyGoWrong();
}

engine::Vec3 TurnState::OnExit(const EliminateItem& item) {
  run.PlaySound(item.GetItemType(), kWholePiece);
  return run.GetTargetInfo(item.TargetType()).value_or(engine::Vec3());
}

bool TurnState::IsPageBusy() {
  const bool reactionsFly = run.reactions.IsSomethingFlying();
  const bool elementsFly = run.Page().IsSomethingFlying();
  return reactionsFly || elementsFly || run.reactions.IsSwitching() ||
         std::ranges::any_of(run.Page().AllGrids(), [](const EliminateGrid* grid) { return grid->IsGridBusy(); });
}

// Whatever happens on a board, it mostly ends with pieces falling in at the top. So the search begins there.
bool TurnState::IsPageBusyWithNoFlyingInfo() const {
  return run.reactions.IsSwitching() ||
         std::ranges::any_of(run.Page().AllGrids() | std::views::reverse, &EliminateGrid::IsGridBusyWithNoMissleInfo);
}

bool TurnState::IsGridsFallLocked() const {
  return std::ranges::any_of(run.Page().AllGrids(), [](const EliminateGrid* grid) { return grid->IsFallLocked(); });
}

bool TurnState::IsActive() const {
  const EliminateReact& reactions = run.reactions;
  return !lastStateIsIdle || shouldCheckFall || shouldCheckGridReaction || reactions.IsSwitching() ||
         reactions.IsRefreshing() || reactions.IsSomthetingSynthetic() || reactions.somethingFlying.Peek() ||
         propsOnTheirWay.Peek();
}

bool TurnState::IsAtRest() const {
  return lastPassWasQuiet && !interactSucceed && !shouldGridStableTutoral && !IsActive() && !boosterAtWork.Peek() &&
         !run.tutorial.ShouldForbidInteraction();
}

void TurnState::PlayComboSound() {
  run.PlaySound(kComboSounds[std::min<size_t>(comboCount, std::size(kComboSounds) - 1)]);
}

}  // namespace deriz
