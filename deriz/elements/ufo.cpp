#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/ruin_ball.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

constexpr float kTakeOffTime = 1.5f;
constexpr float kLockTime = kTakeOffTime + 0.1f;

engine::Routine UFOReaction(LevelRun& run, const EliminateGrid& ownCell, engine::Vec3 position) {
  EliminateReact& react = run.reactions;
  const Busy::Token flying = react.somethingFlying.Hold(), reacting = react.isReactionForDynamicStrategy.Hold();
  run.effects.ShowBaseParticle(PARTICLE_UFO, position);
  run.shake.ShakeScreen(ScreenShakeArea::UFOReaction, /*isScreenShake=*/false, /*isVibrate=*/true);
  for (const Coord offset : {Coord{0, 0}, Coord{0, 1}, Coord{-1, 0}, Coord{-1, 1}}) {
    if (EliminateGrid* cell = ownCell.Neighbour(offset)) cell->FallLockCountDown(kLockTime);
  }
  co_await engine::Seconds(kTakeOffTime);

  run.PlaySound(Sound::Bomb, position);
  run.shake.ShakeScreen(ScreenShakeArea::UFOReaction, /*isScreenShake=*/true, /*isVibrate=*/false);
  co_await RuinWave(run, position, ownCell.ExistGrass(), react.ReactionCount());
}

// Every hit lights a lamp. With the last it takes off, and a wave hits every cell of the page.
class UFO : public BoardObject {
 public:
  using BoardObject::BoardObject;

 private:
  void OnPartHit(const PartHit&) override {
    if (!LoseLife()) ShowEffect(PARTICLE_GENERATE);
  }

  void OnDeath() override { run.reactions.Start(UFOReaction(run, *item.GetContainGrid(), item.Position())); }
};

}  // namespace

std::unique_ptr<PieceElement> MakeUFO(LevelRun& run, EliminateItem& item) { return Make<UFO>(run, item); }

}  // namespace deriz
