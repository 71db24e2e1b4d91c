#include "deriz/manager/player_moves.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/pages.h"
#include "deriz/manager/strategy/planner.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/grass.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/swaps.h"
#include "deriz/reactions/synthesis.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"
#include "engine/system/input.h"

namespace deriz {
namespace {

using Item = EliminateItemType;
using React = EliminateReactType;

// Two special pieces that are swapped don't change places: one slides onto the other. Each pair can be a goal.
struct OneWaySwap {
  React react;
  Item goal;
};

constexpr OneWaySwap kOneWaySwaps[] = {
    {React::trippleMissle, Item::CombineMissleMissle}, {React::cross, Item::CombineLineLine},
    {React::horizonMissle, Item::CombineLineMissle},   {React::verticalMissle, Item::CombineLineMissle},
    {React::bigBomb, Item::CombineBombBomb},           {React::bombMissle, Item::CombineBombMissle},
    {React::lineBomb, Item::CombineBombLine},          {React::ruinBall, Item::CombineExchangeExchange},
    {React::missleBall, Item::CombineExchangeMissle},  {React::lineBall, Item::CombineExchangeLine},
    {React::bombBall, Item::CombineExchangeBomb},
};

// Returns None for a swap in which both pieces move.
Item GoalOfOneWaySwap(React react) {
  const auto* found = std::ranges::find(kOneWaySwaps, react, &OneWaySwap::react);
  return found == std::end(kOneWaySwaps) ? Item::None : found->goal;
}

enum class Positions { Keep, Reset };

void ExchangePieces(EliminateGrid& a, EliminateGrid& b, Positions positions) {
  EliminateItem* pieceOfA = a.GetDerizItem();
  EliminateItem* pieceOfB = b.GetDerizItem();
  if (!pieceOfA || !pieceOfB) return;
  a.ReplaceItem(pieceOfB, {.shouldResetTrans = positions == Positions::Reset});
  b.ReplaceItem(pieceOfA, {.shouldResetTrans = positions == Positions::Reset});
}

bool HoldsBall(const EliminateGrid& grid) { return grid.GetDerizItem()->GetItemType() == Item::Exchange; }

bool TakesIn(const EliminateReactInfo& match, const EliminateGrid& cell) {
  return std::ranges::any_of(match.derizItems, [&](const auto& piece) { return piece->GetContainGrid() == &cell; });
}

void SpreadGrassBetween(EliminateGrid& fromG, EliminateGrid& toG) { GrassSpread(std::array{&toG, &fromG}); }

}  // namespace

void PlayerMoves::TrySwitch(EliminateGrid& fromG, EliminateGrid& toG, bool isTutoralSwitch) {
  if (!IsBoardOpenAt(fromG) || !IsBoardOpenAt(toG) || run.reactions.IsSomthetingSynthetic()) return;
  if (!fromG.GetDerizItem() || !toG.GetDerizItem()) return;
  const bool allowed = isTutoralSwitch || (LessonAllows(fromG, /*order=*/0, /*isTap=*/false) &&
                                           LessonAllows(toG, /*order=*/1, /*isTap=*/false));
  if (allowed && run.moves.HasFree()) {
    run.reactions.Start(Swap(fromG, toG));
  } else {
    fromG.GetDerizItem()->SwitchFailed(fromG.Position(), toG.Position());
    InteractionFailed();
  }
}

engine::Routine PlayerMoves::Swap(EliminateGrid& fromG, EliminateGrid& toG) {
  Swaps& swaps = run.reactions.swaps;
  const EliminateReactInfo combineRes = CombinationOf(fromG, toG);
  const bool isUniDirection = GoalOfOneWaySwap(combineRes.reactType) != Item::None;
  bool arrived = false;
  run.PlaySound(EliminateSoundType::SwitchFail);  // the sound of every attempt
  engine::Hold move = run.moves.Reserve();
  co_await swaps.Switch(fromG, toG, {.isUniDirection = isUniDirection}, arrived);
  move.End();
  if (!arrived) co_return;
  if (isUniDirection) co_return FireCombination(fromG, toG, combineRes);

  ExchangePieces(fromG, toG, Positions::Reset);
  const std::vector<EliminateReactInfo> matches = MatchesOfSwap(fromG, toG);
  if (!matches.empty() || combineRes.reactType != React::none) co_return ReactToSwap(fromG, toG, combineRes, matches);

  // Nothing has come of it, so it isn't a move.
  run.PlaySound(EliminateSoundType::SwitchFail);
  co_await swaps.Switch(toG, fromG, {.isSwitchBack = true}, arrived);
  if (!arrived) co_return;
  ExchangePieces(fromG, toG, Positions::Reset);
  run.loop.CheckHint();
  run.loop.CheckFresh();
  run.loop.CheckFall(/*isLast=*/false);
  InteractionFailed();
}

// With a colour ball, the combination is judged as if the two pieces had already changed places.
EliminateReactInfo PlayerMoves::CombinationOf(EliminateGrid& fromG, EliminateGrid& toG) {
  const bool withBall = HoldsBall(fromG) || HoldsBall(toG);
  if (withBall) ExchangePieces(fromG, toG, Positions::Keep);
  EliminateReactInfo combineRes = run.rules.Combine(toG.GetDerizItem(), fromG.GetDerizItem());
  if (withBall) ExchangePieces(fromG, toG, Positions::Keep);
  return combineRes;
}

void PlayerMoves::FireCombination(EliminateGrid& fromG, EliminateGrid& toG, const EliminateReactInfo& combineRes) {
  if (!combineRes.propItem || !combineRes.mixItem) return;
  const Item propType = combineRes.propItem->GetItemType();
  const Item mixType = combineRes.mixItem->GetItemType();
  if (combineRes.propItem->GetContainGrid() != &toG) ExchangePieces(fromG, toG, Positions::Keep);

  InteractionDoneBeforeReaction();
  SpreadGrassBetween(fromG, toG);
  PropReactions(combineRes);
  InteractSucceed();
  run.interactionIndex = toG.At();

  run.host.Tell(run.host.OnPropGroupTriggered, propType, mixType);
  run.counter.AddPropGroupTriggerCount(propType, mixType);
  run.FreshTarget(GoalOfOneWaySwap(combineRes.reactType), -1, /*isPreFresh=*/false);
}

void PlayerMoves::ReactToSwap(EliminateGrid& fromG, EliminateGrid& toG, const EliminateReactInfo& combineRes,
                              std::span<const EliminateReactInfo> matches) {
  const bool fires = combineRes.reactType != React::none;
  if (!matches.empty()) {
    const Item second = matches.size() > 1 && !fires ? matches[1].syntheticType : Item::None;
    run.host.Tell(run.host.OnPropGenerateBySwitch, matches[0].syntheticType, second);
  }
  InteractionDoneBeforeReaction();
  SpreadGrassBetween(fromG, toG);

  const bool firesAndMatches = fires && !matches.empty();
  if (firesAndMatches) {
    SyntheticAndPropReactions(combineRes, matches[0]);
  } else if (fires) {
    PropReactions(combineRes);
  } else {
    SyntheticReactions(matches, /*isAutoFall=*/false);
    run.OnInteractionReactionComplete();
  }
  InteractSucceed();

  if (!firesAndMatches) {
    run.mover.TryExitMove(toG);
    run.mover.TryExitMove(fromG);
  }
  run.reactions.dye.CheckGridDye(toG);
  run.reactions.dye.CheckGridDye(fromG);
  if (!matches.empty()) run.loop.PlayComboSound();
  run.interactionIndex = toG.At();
}

// Returns only matches that include one of the two pieces. While the board moves there may be others, which the turn
// loop handles.
std::vector<EliminateReactInfo> PlayerMoves::MatchesOfSwap(const EliminateGrid& fromG, const EliminateGrid& toG) const {
  std::vector<EliminateReactInfo> matches;
  for (const EliminateGrid* cell : {&fromG, &toG}) {
    const auto takesInCell = [cell](const EliminateReactInfo& match) { return TakesIn(match, *cell); };
    if (std::ranges::any_of(matches, takesInCell)) continue;  // both stand in one match
    std::ranges::copy_if(run.rules.DerizSynthetic(*cell), std::back_inserter(matches), takesInCell);
  }
  return matches;
}

void PlayerMoves::TryDoubleTap(EliminateGrid& tapG) {
  const bool allowed = IsBoardOpenAt(tapG) && !run.boosters.IsUIPropSelected() && run.moves.HasFree() &&
                       LessonAllows(tapG, /*order=*/0, /*isTap=*/true);
  const EliminateReactInfo react = allowed ? run.rules.Combine(tapG.GetDerizItem(), nullptr) : EliminateReactInfo{};
  if (react.reactType == React::none) return InteractionFailed();

  InteractionDoneBeforeReaction();
  PropReactions(react);
  InteractSucceed();
  run.interactionIndex = tapG.At();
}

bool PlayerMoves::IsForbidTap() const { return run.moves.Used() < run.Page().GetForbidTapStep(); }

bool PlayerMoves::IsBoardOpenAt(const EliminateGrid& grid) const {
  return !run.pages.IsPageMove() && &grid.GetParentPage() == &run.Page() && !run.reactions.IsRefreshing();
}

// A lesson allows only its own cells, and only while the board is at rest.
bool PlayerMoves::LessonAllows(const EliminateGrid& grid, int order, bool isTap) const {
  if (!run.tutorial.ShouldTutoral()) return true;
  return run.tutorial.IsInteractGrid(grid.At(), order, isTap) && !run.loop.IsPageBusyWithNoFlyingInfo();
}

void PlayerMoves::InteractionBegin() {
  run.mover.HideHint();
  if (!run.tutorial.IsNoInteractTutoral()) return;
  run.tutorial.HideTutoral();
  run.ShowTutoral(/*advance=*/true);
}

void PlayerMoves::InteractionFailed() { run.mover.ReShowHint(); }

void PlayerMoves::OnlyClickOneGrid(EliminateGrid* grid) {
  if (grid && run.tutorial.IsInteractGrid(grid->At(), /*order=*/0, /*isTap=*/false))
    run.boosters.OnOneGridClicked(*grid);
}

void PlayerMoves::InteractionDoneBeforeReaction() {
  run.Page().SpreadOneInteractionDoneBeforeReactionEvent();
  run.planner.RecordTargetCounts(/*isStart=*/false);
}

void PlayerMoves::PropReactions(const EliminateReactInfo& react) {
  run.score.CountInteractionScore({&react, 1});
  run.reactions.firing.PropReactions({&react, 1}, kNoDelay, [this] { run.OnInteractionReactionComplete(); });
}

void PlayerMoves::SyntheticReactions(std::span<const EliminateReactInfo> reacts, bool isAutoFall) {
  if (isAutoFall) {
    run.score.CountAutoScore(reacts);
  } else {
    run.score.CountInteractionScore(reacts);
  }
  run.reactions.synthesis.SyntheticReactions(reacts, isAutoFall);
}

void PlayerMoves::SyntheticAndPropReactions(const EliminateReactInfo& propReact,
                                            const EliminateReactInfo& syntheticReact) {
  run.score.CountInteractionScore(std::array{propReact, syntheticReact});
  run.reactions.firing.SyntheticAndPropReactions(propReact, syntheticReact);
}

void PlayerMoves::InteractSucceed() {
  run.loop.moveMade.Raise();
  run.tutorial.HideTutoral();
  run.Page().SpreadOneInteractionDoneAfterReactionEvent();
}

}  // namespace deriz
