#include "deriz/reactions/blasts.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/area_effects.h"
#include "deriz/reactions/react.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;

struct LineKind {
  EliminateItemType propType;
  std::string_view effect, lightEffect;
  ScreenShakeArea shake;
};
constexpr LineKind kRow{EliminateItemType::Horizon, PARTICLE_LINE_HORIZON, PARTICLE_LINE_HORIZON_ABRIDGED,
                        ScreenShakeArea::HorizonReaction};
constexpr LineKind kColumn{EliminateItemType::Vertical, PARTICLE_LINE_VERTICAL, PARTICLE_LINE_VERTICAL_ABRIDGED,
                           ScreenShakeArea::VerticalReaction};

constexpr float kBigBombFuse = 0.5f;

}  // namespace

engine::Routine Blasts::Line(LineAxis axis, Coord centre, bool shouldPlaySound, bool existGrass) {
  const LineKind& kind = axis == LineAxis::Row ? kRow : kColumn;
  if (shouldPlaySound) run.PlaySound(EliminateSoundType::Line, run.Page().GetGridPosition(centre.h, centre.w));
  LineShape line = LineThrough(run.Page().GetGrids(), centre, axis, existGrass);
  run.effects.ShowBaseParticle(run.effects.IsLow() ? kind.lightEffect : kind.effect,
                               run.Page().GetGridPosition(centre.h, centre.w),
                               {.distance = line.distance, .oppositeDistance = line.oppositeDistance});
  const int reactionIndex = react.ReactionCount();
  react.areas.DestroyCoveredClapBoards(line.walls, centre);
  run.shake.ShakeScreen(kind.shake);
  co_await react.areas.SpreadPropEffect(std::move(line.hits), centre, kind.propType, reactionIndex);
}

engine::Routine Blasts::BombReaction(Coord centre, engine::Vec3 position, BombOptions options) {
  if (options.shouldShakeScreen) run.shake.ShakeScreen(ScreenShakeArea::BombReaction);
  run.effects.ShowBaseParticle(run.effects.IsLow() ? PARTICLE_BOMB_ABRIDGED : PARTICLE_BOMB, position.XY());
  EffectShape shape = BombShape(options.existGrass || HasGrass(centre));
  const int reactionIndex = options.reactionIndex < 0 ? react.ReactionCount() : options.reactionIndex;
  react.areas.DestroyCoveredClapBoards(shape, centre);
  run.PlaySound(EliminateSoundType::Bomb, run.Page().GetGridPosition(centre.h, centre.w));
  co_await react.areas.SpreadPropEffect(std::move(shape), centre, EliminateItemType::Bomb, reactionIndex, position);
}

engine::Routine Blasts::BombBombReaction(Coord centre, int reactionIndex) {
  run.shake.ShakeScreen(ScreenShakeArea::TwoBombReaction, /*isScreenShake=*/false, /*isVibrate=*/true);
  run.PlaySound(EliminateSoundType::BombBomb, run.Page().GetGridPosition(centre.h, centre.w));
  EffectShape shape = BigBombShape(HasGrass(centre));
  react.areas.DestroyCoveredClapBoards(shape, centre);
  react.Start(DelayShakeScreen(kBigBombFuse, ScreenShakeArea::TwoBombReaction));
  const engine::Vec3 position = run.Page().GetGridPosition(centre.h, centre.w);
  co_await react.areas.SpreadPropEffect(std::move(shape), centre, EliminateItemType::Bomb, reactionIndex, position);
}

void Blasts::WaterBalloonReaction(const EliminateItem& balloon) {
  const EliminateGrid& cell = *balloon.GetContainGrid();
  run.effects.ShowBaseParticle(GetParticleName(EliminateItemType::WaterBalloon, /*isDying=*/false, 0),
                               balloon.Position());
  const EffectShape shape = SplashShape(cell.ExistGrass());
  react.Start(react.areas.SpreadPropEffect(shape, cell.At(), EliminateItemType::Missle, react.ReactionCount(),
                                           cell.Position()));
  react.areas.DestroyCoveredClapBoards(shape, cell.At());
}

// Shakes only the picture, since the device has vibrated at the start.
engine::Routine Blasts::DelayShakeScreen(float delay, ScreenShakeArea area) {
  co_await engine::Seconds(delay);
  run.shake.ShakeScreen(area, /*isScreenShake=*/true, /*isVibrate=*/false);
}

bool Blasts::HasGrass(Coord at) const {
  const EliminateGrid* cell = run.Page().GetGrids().At(at);
  return cell && cell->ExistGrass();
}

}  // namespace deriz
