#include "deriz/reactions/ruin_ball.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/charge_pop.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/reactions/area_effects.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/grass.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/rule.h"
#include "deriz/words/effect_names.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

constexpr float kChargeTime = 2.4f;
constexpr float kLockAfterCharge = 0.2f;
constexpr float kDelayPerUnit = 0.05f;
constexpr double kSecondWaveAfter = 1;
constexpr float kLinger = 2;

// A cell that the wave has yet to reach.
struct Waiting {
  EliminateGrid* cell;
  float delay;
  engine::Ref<EliminateItem> lockedItem;
};

std::vector<Waiting> RuinItemsAndDelay(const EliminatePage& page, engine::Vec3 centre) {
  std::vector<Waiting> waiting;
  for (EliminateGrid* cell : page.AllGrids()) {
    EliminateItem* piece = cell->GetDerizItem();
    if (piece && piece->IsItemLocked()) piece = nullptr;
    if (piece) piece->LockItem();
    waiting.push_back({cell, engine::Distance(centre.XY(), cell->Position().XY()) * kDelayPerUnit, piece});
  }
  return waiting;
}

void Ruin(LevelRun& run, EliminateGrid& cell, bool existGrass, int reactionIndex, FlyList& flyList) {
  EliminateReact& react = run.reactions;
  const bool wasOpen = !cell.GetTopCoverItem();
  const ItemList reached = cell.TryPropDestroy(EliminateItemType::Exchange);
  if (existGrass && !reached.empty()) SpreadGrassIfOpen(cell);
  for (EliminateItem* item : reached) {
    if (EliminateReactInfo alone = run.rules.Combine(item, nullptr); alone.reactType != EliminateReactType::none) {
      react.Start(react.firing.DelayPropReaction(std::move(alone)));
    } else if (item->GetItemType() != EliminateItemType::DyeBag) {
      react.hits.PropDestroyItem(*item, EliminateItemType::Exchange, flyList, reactionIndex);
    }
  }
  if (EliminateItem* bag = Dyeing::PlainBag(cell); wasOpen && bag && !bag->IsItemLocked()) {
    react.dye.ReactionDyeItem(*bag, reactionIndex);
  }
  react.areas.RemoveAllClapBoards(cell);
}

// Hits the cells whose time has come, and returns whether others still wait.
bool RuinItemsDestroy(LevelRun& run, std::vector<Waiting>& waiting, double elapsed, bool existGrass,
                      int reactionIndex) {
  const auto isDue = [elapsed](const Waiting& one) { return engine::Reached(elapsed, one.delay); };
  FlyList flyList;
  for (const Waiting& one : waiting) {
    if (!isDue(one)) continue;
    if (one.lockedItem) one.lockedItem->UnLockItem();
    Ruin(run, *one.cell, existGrass, reactionIndex, flyList);
  }
  run.reactions.flights.TargetFlyReaction(flyList);
  std::erase_if(waiting, isDue);
  return !waiting.empty();
}

void RuinGridDestroy(EliminatePage& page) {
  for (const Coord at : kAllCoords) page.OnGridDestroy(at.h, at.w);
}

engine::Routine Charge(LevelRun& run, engine::Vec3 centre, ChargePop& chargePop) {
  const int total = static_cast<int>(run.Page().AllGrids().size()) * (run.settings.isSuperExchangeMode ? 2 : 1);
  run.counter.AddExchangeChargeCount(total);
  if (run.settings.enableExchangeChargeCountPop) chargePop.Open(run.effects, centre);
  constexpr int kSteps = engine::StepsFor(kChargeTime);
  for (int step = 1; step <= kSteps; ++step) {
    chargePop.Show(total * step / kSteps);
    co_await engine::NextStep{};
  }
}

}  // namespace

engine::Routine RuinWave(LevelRun& run, engine::Vec3 centre, bool existGrass, int reactionIndex) {
  EliminateReact& react = run.reactions;
  const Busy::Token flying = react.somethingFlying.Hold(), reacting = react.isReactionForDynamicStrategy.Hold();
  std::vector<Waiting> waiting = RuinItemsAndDelay(run.Page(), centre);
  for (double elapsed = 0; RuinItemsDestroy(run, waiting, elapsed, existGrass, reactionIndex);) {
    elapsed += engine::kStepSeconds;
    co_await engine::NextStep{};
  }
  RuinGridDestroy(run.Page());
}

engine::Routine RuinBallReaction(LevelRun& run, EliminateItem& ball, EliminateGrid* mixGrid) {
  EliminateReact& react = run.reactions;
  const Busy::Token flying = react.somethingFlying.Hold(), reacting = react.isReactionForDynamicStrategy.Hold();
  const bool isSuper = run.settings.isSuperExchangeMode;
  const int reactionIndex = react.ReactionCount();
  EliminateGrid& home = *ball.GetContainGrid();
  const engine::Vec3 centre = home.Position();
  ball.UnLockItem();
  react.hits.DestroyPropItem(ball, reactionIndex, kNoDelay);

  engine::Object& effect = run.effects.GetEffect(EliminateConstant::PARTICLE_EXCHANGE_TWO, /*shouldActive=*/false);
  if (isSuper) SwapParts(effect, "normal", "super");
  effect.SetWorld(centre);
  effect.SetActive(true);
  run.PlaySound(EliminateSoundType::ExhangeTwo, centre);
  home.FallLockCountDown(kChargeTime + kLockAfterCharge);
  if (mixGrid) mixGrid->FallLockCountDown(kChargeTime + kLockAfterCharge);
  run.shake.ShakeScreen(ScreenShakeArea::TwoExchangeReaction, /*isScreenShake=*/false, /*isVibrate=*/true);

  ChargePop chargePop;
  co_await Charge(run, centre, chargePop);
  chargePop.Close(run.effects, kLinger);

  run.PlaySound(EliminateSoundType::Bomb, centre);
  run.shake.ShakeScreen(ScreenShakeArea::TwoExchangeReaction, /*isScreenShake=*/true, /*isVibrate=*/false);
  const bool grass = home.ExistGrass() || (mixGrid && mixGrid->ExistGrass());
  const double secondWaveAt = run.scene.clock.Stepped() + kSecondWaveAfter;
  co_await RuinWave(run, centre, grass, reactionIndex);
  if (isSuper) {
    co_await engine::Seconds(secondWaveAt - run.scene.clock.Stepped());
    co_await RuinWave(run, centre, grass, react.ReactionCount());
  }
  run.effects.ReleaseEffect(effect, kLinger);
}

}  // namespace deriz
