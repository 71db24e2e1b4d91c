#include "deriz/reactions/booster_hits.h"

#include <algorithm>
#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/particle.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/words/effect_names.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// The brush and the cannon's shot run from one cell before their line to two past it.
constexpr float kSweepSpeed = 12;
constexpr float kRunUp = GRID_SIDE_SIZE;
constexpr float kRunOut = 2 * GRID_SIDE_SIZE;
constexpr float kCannonBelowPage = 1.6f * GRID_SIDE_SIZE;

// Moves the effect's brush or shot, lets all of it fade past the line, and returns it to the pool.
engine::Routine ShowSweep(Effects& effects, engine::Object& effect, engine::Vec3 from, engine::Vec3 to) {
  const EliminateParticle* particle = effect.Get<EliminateParticle>();
  engine::Object* point = particle ? particle->GetPropMoveHook() : nullptr;
  for (engine::Vec3 at = from; at != to; at = engine::MoveTowards(at, to, kSweepSpeed * engine::kStep)) {
    if (point) point->SetWorld(at);
    effect.pose.alpha = std::min(1.0f, engine::Length(to - at) / kRunOut);
    co_await engine::NextStep{};
  }
  effects.ReleaseEffect(effect);
}

bool IsShutShell(const EliminateGrid& grid) {
  const EliminateItem* piece = grid.GetDerizItem();
  const bool isShell = piece && (piece->GetItemType() == Scallop || piece->GetItemType() == ScallopFold);
  return isShell && !piece->EnableDestroy(All) && !grid.GetTopCoverItem();
}

}  // namespace

bool BoosterHits::CanHammerHit(const EliminateGrid& hammerGrid) const {
  const bool isHeldByMusic = hammerGrid.EnableInDisableOut();  // any hit frees it
  return isHeldByMusic || IsShutShell(hammerGrid) || Dyeing::PlainBag(hammerGrid) ||
         !hammerGrid.TryNormalDestroy(Missle).empty();
}

void BoosterHits::HammerReaction(EliminateGrid& hammerGrid) {
  EliminateItem* piece = hammerGrid.GetDerizItem();
  if (IsShutShell(hammerGrid)) {
    piece->SetLastLifeRestriction(All);  // the hammer forces it open
    run.CheckUIPropPrompt();
  } else if (piece && piece->GetItemType() == Flower && piece->LifeIndex() > 0) {
    react.hits.DestroyOneGridOneLife(hammerGrid, Missle, react.ReactionCount(), /*shouldSpreadGrass=*/false);
  }
  react.hits.DestroyOneGridOneLife(hammerGrid, Missle, react.ReactionCount(), IsWholeGridsExistGrass());
}

engine::Routine BoosterHits::UILineReaction(EliminateGrid& grid, bool isHorizon) {
  std::vector<EliminateGrid*> line;
  std::ranges::copy_if(run.Page().AllGrids(), std::back_inserter(line), [&](const EliminateGrid* cell) {
    return isHorizon ? cell->hIndex == grid.hIndex : cell->wIndex == grid.wIndex;
  });
  const engine::Vec3 direction = isHorizon ? engine::Vec3(1, 0) : engine::Vec3(0, 1);
  const engine::Vec3 start = line.front()->Position() - direction * kRunUp;

  engine::Object& effect = run.effects.GetEffect(
      isHorizon ? EliminateConstant::PARTICLE_UI_PROP_BRUSH : EliminateConstant::PARTICLE_UI_PROP_CANNON,
      /*shouldActive=*/true);
  effect.SetWorld(isHorizon ? line.back()->Position() : CannonPosition(grid));
  react.Start(ShowSweep(run.effects, effect, start, line.back()->Position() + direction * kRunOut));
  const double began = run.scene.clock.Stepped();
  co_await engine::NextStep{};

  const bool grass = IsWholeGridsExistGrass();
  const int reactionIndex = react.ReactionCount();
  for (EliminateGrid* cell : line) {
    const double passing = began + engine::Distance(start, cell->Position()) / kSweepSpeed;
    co_await engine::Seconds(passing - run.scene.clock.Stepped());
    react.hits.DestroyOneGridOneLife(*cell, Missle, reactionIndex, grass);
  }
  co_await engine::NextStep{};
  react.isReactionForDynamicStrategy.Pulse();
}

engine::Vec3 BoosterHits::CannonPosition(const EliminateGrid& grid) const {
  return {grid.Position().x, run.Page().AllGrids().front()->Position().y - kCannonBelowPage};
}

bool BoosterHits::IsWholeGridsExistGrass() const {
  return std::ranges::any_of(run.Page().AllGrids(), &EliminateGrid::ExistGrass);
}

}  // namespace deriz
