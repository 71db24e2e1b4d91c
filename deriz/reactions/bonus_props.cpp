#include "deriz/reactions/bonus_props.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/bonus_plan.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/reactions/special_kinds.h"
#include "deriz/reactions/synthesis.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/move.h"

namespace deriz {
namespace {

constexpr float kLaunchGap = 0.3f;
// A piece fires when those before it have gone; at the latest, this long after the batch's last launch ...
constexpr float kFiringDeadline = 0.2f;
// ... and this much later than the one before it.
constexpr float kFiringGap = 0.1f;

bool IsLiving(const EliminateItem* piece) { return piece && !piece->IsDying(); }

}  // namespace

int BonusProps::SetInteractionToProps(const Grid<bool>& canGenerateMap) {
  interactionPropList.clear();
  const std::vector<BonusChoice> batch = PlanBonusProps(canGenerateMap, run.moves.Left(), run.random);
  const float firstDeadline = kLaunchGap * static_cast<float>(batch.size()) + kFiringDeadline;
  for (size_t i = 0; i < batch.size(); ++i) {
    const float launch = kLaunchGap * static_cast<float>(i + 1);
    const float deadline = firstDeadline + kFiringGap * static_cast<float>(i);
    EliminateGrid& cell = *run.Page().GetGrids()[batch[i].at];
    react.Start(DelayChangePropAndReaction(launch, deadline - launch, batch[i].type, cell));
  }
  return static_cast<int>(batch.size());
}

engine::Routine BonusProps::DelayChangePropAndReaction(float preDelay, float delay, EliminateItemType propType,
                                                       EliminateGrid& replaceGrid) {
  const Busy::Token working = react.isWinPropReact.Hold();
  co_await engine::Seconds(preDelay);
  if (run.outcome.IsWinBonusEnd()) co_return;

  run.moves.MinusOneInteractionShow();
  run.PlaySound(EliminateSoundType::StepToProp, run.positions.moves);
  engine::Object& spark = run.effects.GetEffect(EliminateConstant::STEP_TO_PROP, /*shouldActive=*/false);
  const engine::Vec2 start = run.positions.moves.XY(), end = replaceGrid.Position().XY();
  co_await run.mover.InteractionToPropFly(start, (start + end) / 2, end, spark, kNoDelay);
  react.flights.DelayReleaseFlyGO(spark);
  if (run.outcome.IsWinBonusEnd()) co_return;

  EliminateReactInfo info;
  info.reactType = KindOfSpecial(propType).alone;
  info.propItem = Place(propType, replaceGrid);
  co_await DelayInteractionPropReaction(delay, info);
}

EliminateItem& BonusProps::Place(EliminateItemType propType, EliminateGrid& cell) {
  react.removal.Vacate(cell, kNoReaction);
  EliminateItem& special = *run.Page().GetItemInstance(propType);
  cell.ReplaceItem(&special, {.shouldReset = true});
  run.effects.ShowBaseParticle(EliminateConstant::PARTICLE_INTERACTION_TO_PROP, special.Position(),
                               {.hook = &special.object});
  run.PlaySound(EliminateSoundType::Synthetic, cell.Position());
  react.synthesis.CountAndShowSyntheticPop(propType, cell.Position());
  special.Born(/*isPropBorn=*/true, /*shouldLock=*/false, /*isBonusTime=*/true);
  interactionPropList.emplace_back(special);
  return special;
}

engine::Routine BonusProps::DelayInteractionPropReaction(float delay, EliminateReactInfo info) {
  const engine::Ref<EliminateItem>& special = info.propItem;
  for (auto steps = engine::StepsFor(delay); (steps > 0 && WaitsForEarlier(*special)) || special->IsFalling();
       --steps) {
    co_await engine::NextStep{};
    if (IsGone(special.Get())) co_return;
  }
  react.Start(react.firing.DelayPropReaction(info, {.isStepToProp = true}));
}

bool BonusProps::WaitsForEarlier(const EliminateItem& special) const {
  for (const auto& earlier : interactionPropList) {
    if (earlier == &special) break;
    if (!IsGone(earlier.Get())) return true;
  }
  return false;
}

// Only coins that the scan has not passed yet count, so a special piece misses those below it and to its left.
int BonusProps::PropCoveredCoinCount() const {
  const std::vector<EliminateGrid*>& cells = run.Page().AllGrids();
  Grid<bool> visited;
  int coins = 0;
  for (const EliminateGrid* cell : cells) {
    const EliminateItem* piece = cell->GetDerizItem();
    if (!IsLiving(piece)) continue;
    for (const EliminateGrid* other : cells) {
      if (visited[other->At()] || !Reaches(piece->GetItemType(), cell->At(), other->At())) continue;
      visited[other->At()] = true;
      const EliminateItem* reached = other->GetDerizItem();
      if (IsLiving(reached) && reached->GetItemType() == EliminateItemType::Coin) ++coins;
    }
    visited[cell->At()] = true;
  }
  return coins;
}

}  // namespace deriz
