#include "deriz/reactions/magic_bottle.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/missiles.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"
#include "deriz/words/asset_names.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;

constexpr int kDrops = 3;
constexpr float kDropDelay = 0.2f;
constexpr float kDropSwell = 2;

engine::Routine OneMagicBottleDropFlyReaction(LevelRun& run, engine::Vec3 start, bool shouldSpreadGrass) {
  int priority = 0;
  EliminateGrid* target =
      run.rules.FindMostDestroyGrid(/*ignoreUnderGrass=*/true, priority, EliminateItemType::MagicBottle);
  if (!target) co_return;

  const Busy::Token flying = run.reactions.somethingFlying.Hold();
  target->MissleLock(/*shouldLock=*/true);
  run.PlaySound(EliminateSoundType::GeneratorCreateFly, start);
  engine::Object& drop = run.effects.GetEffect(PARTICLE_MAGIC_BOTTLE_TAIL, /*shouldActive=*/false);
  BezierFlight arc = Generation::Arc(start, target->Position());
  arc.delay = kDropDelay;
  arc.cornerScale = kDropSwell;
  co_await run.mover.BezierMove(drop, arc);

  target->MissleLock(/*shouldLock=*/false);
  run.reactions.missiles.OnOneDropFlyComplete(*target, shouldSpreadGrass);
  run.effects.ReleaseEffect(drop);
}

}  // namespace

void MagicBottleGenerateDrops(LevelRun& run, const EliminateGrid& bottleGrid) {
  run.effects.ShowBaseParticle(PARTICLE_MAGIC_BOTTLE_OPEN, bottleGrid.Position());
  const engine::Vec3 mouth = bottleGrid.Position() + Towards(EliminateDirection::Up);
  for (int i = 0; i < kDrops; ++i)
    run.reactions.Start(OneMagicBottleDropFlyReaction(run, mouth, bottleGrid.ExistGrass()));
}

}  // namespace deriz
