#include "deriz/reactions/missiles.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/area_effects.h"
#include "deriz/reactions/blasts.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/grass.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"
#include "deriz/words/asset_names.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using enum EliminateItemType;

constexpr float kMarkFade = 0.15f;  // the length of "gone" in clips/deriz/mark
constexpr float kOwnHitDelay = 0.15f;
constexpr float kTripleOwnHitDelay = 0.01f;
constexpr float kBallOwnHitDelay = 0.5f;
constexpr float kTrailTime = 3;

// Past this share of its way a plain missile looks again, and turns if its target has lost half of its worth.
constexpr float kTurningPoint = 0.6f;
constexpr float kTurnSpeedUp = 1.3f;
constexpr float kMinTurnSpeed = 5;
constexpr float kTurnOvershoot = 0.6f;

struct RocketLaunch {
  float leftmost, rightmost;  // where its arc peaks, in cells from the start
  float delay;
};
constexpr RocketLaunch kRockets[] = {{-1, -0.5f, 0}, {-0.5f, 0.5f, 0.08f}, {0.5f, 1, 0.16f}};
constexpr float kRocketTime = 0.8f;

// Objects of several cells that a missile flies at as a whole.
constexpr EliminateItemType kAimedAtWhole[] = {
    UFO,           Icecream, Slots,         Bottles,        HardBottles,           IceGenerator,
    BearGenerator, Bulb,     Coke,          FishBiscuitBox, FishBiscuitBoxHorizon, FishBiscuitBoxVertical,
    WhackAMole,    Penguin,  ChickenTarget, ChargeLightning};

// What a missile carries; `Missle` for one that flies alone.
EliminateItemType CombineTypeOf(EliminateReactType missleType) {
  switch (missleType) {
    case EliminateReactType::horizonMissle:
      return Horizon;
    case EliminateReactType::verticalMissle:
      return Vertical;
    case EliminateReactType::bombMissle:
      return Bomb;
    default:
      return Missle;
  }
}

std::string_view FlyingTemplate(EliminateItemType combineType) {
  return combineType == Missle ? GetFlyItemName(Missle) : combineType == Bomb ? BOMB_FLY_MISSLE : LINE_FLY_MISSLE;
}

engine::Vec3 MissleTargetPosition(const EliminateGrid& target, EliminateItemType combineType) {
  if (combineType != Missle && combineType != Rocket) return target.Position();
  const ItemList reached = target.TryPropDestroy(Missle);
  const EliminateItem* whole = reached.empty() ? nullptr : reached.front()->GetItemController();
  return whole && std::ranges::count(kAimedAtWhole, whole->GetItemType()) > 0 ? whole->Position() : target.Position();
}

}  // namespace

// The cell that one missile flies to. It is locked meanwhile, which steers later missiles elsewhere.
class Missiles::Aim {
 public:
  Aim(EliminateRule& rules, const EliminateGrid& fromG, EliminateItemType combineType)
      : rules(rules), ignoreUnderGrass(!fromG.ExistGrass()), combineType(combineType) {
    Choose();
    Lock(true);
  }
  Aim(const Aim&) = delete;
  Aim& operator=(const Aim&) = delete;
  ~Aim() { Lock(false); }

  // Takes another target if this one is no longer worth the flight, and returns whether it did.
  bool Reconsider() {
    Lock(false);
    const bool turns = priority * 0.5 > rules.CountOneGridPriority(*target, ignoreUnderGrass, Missle) && Choose();
    Lock(true);
    return turns;
  }

  // The piece that the hit would reach.
  EliminateItem* Piece() const {
    const ItemList reached = target->TryPropDestroy(Missle);
    return reached.empty() ? target->GetDerizItem() : reached.front();
  }

  EliminateGrid* target = nullptr;
  engine::Vec3 position;

 private:
  bool Choose() {
    EliminateGrid* best = rules.FindMostDestroyGrid(ignoreUnderGrass, priority, combineType);
    if (!best) return false;
    target = best;
    position = MissleTargetPosition(*best, combineType);
    return true;
  }
  void Lock(bool locked) const {
    if (target) target->MissleLock(locked, /*record=*/true);
  }

  EliminateRule& rules;
  const bool ignoreUnderGrass;
  const EliminateItemType combineType;
  int priority = 0;
};

engine::Routine Missiles::MissleReaction(EliminateGrid& reactGrid, EliminateReactType reactType, bool isExchangeReact) {
  const bool grass = reactGrid.ExistGrass();
  const EffectShape plus = PlusShape(kOwnHitDelay, grass);
  const EffectShape ownCell = {{{0, 0}, kBallOwnHitDelay, 0, grass}};
  react.Start(react.areas.SpreadPropEffect(isExchangeReact ? ownCell : plus, reactGrid.At(), Missle,
                                           react.ReactionCount(), reactGrid.Position()));
  react.areas.DestroyCoveredClapBoards(plus, reactGrid.At());
  co_await MisslesFlyReaction(reactGrid, reactType, isExchangeReact, grass);
}

engine::Routine Missiles::TrippleMissleReaction(EliminateGrid& reactGrid, bool grass, int reactionIndex) {
  const EffectShape plus = PlusShape(kTripleOwnHitDelay, grass);
  react.Start(react.areas.SpreadPropEffect(plus, reactGrid.At(), Missle, reactionIndex, reactGrid.Position()));
  react.areas.DestroyCoveredClapBoards(plus, reactGrid.At());
  const engine::Handle flights =
      react.Start(MisslesFlyReaction(reactGrid, EliminateReactType::trippleMissle, /*isExchangeReact=*/false, grass));
  run.shake.ShakeScreen(ScreenShakeArea::TrippleMissle);
  co_await flights;
}

engine::Routine Missiles::MisslesFlyReaction(EliminateGrid& fromG, EliminateReactType missleType, bool isExchangeReact,
                                             bool grass) {
  if (!isExchangeReact) {
    run.effects.ShowBaseParticle(run.effects.IsLow() ? PARTICLE_MISSLE_ABRIDGED : PARTICLE_MISSLE, fromG.Position());
  }
  run.PlaySound(EliminateSoundType::Missle, fromG.Position());

  const auto missile = [&] { return OneMissleFlyReaction(fromG, CombineTypeOf(missleType), grass); };
  if (missleType == EliminateReactType::trippleMissle) {
    co_await engine::AllOf(missile(), missile(), missile());
  } else {
    co_await missile();
  }
}

engine::Routine Missiles::OneMissleFlyReaction(EliminateGrid& fromG, EliminateItemType combineType, bool grass) {
  engine::Handle blast;
  {  // The board is busy with the flight, and the target locked, only until the missile has landed.
    const Busy::Token flying = react.somethingFlying.Hold();
    Aim aim(run.rules, fromG, combineType);
    if (!aim.target) co_return;
    run.effects.Announce(PARTICLE_MISSLE_TARGET);
    // Only a plain missile turns if the piece goes.
    engine::Handle mark = react.Start(MarkTarget(aim.position, combineType == Missle ? aim.Piece() : nullptr));
    const engine::Hold marking([&mark] { mark.Stop(); });
    run.shake.ShakeScreen(ScreenShakeArea::MissileReaction);

    engine::Object& missile = run.effects.GetEffect(FlyingTemplate(combineType), /*shouldActive=*/false);
    if (combineType == Missle) {
      co_await FlyAndRetarget(missile, fromG, aim, mark);
    } else {
      co_await run.mover.MissleFly(fromG, aim.position, missile, kNoDelay);
    }
    react.flights.DelayReleaseFlyGO(missile, kTrailTime);

    if (combineType == Missle) {
      OnOneMissleFlyComplete(*aim.target, aim.position, grass);
    } else {
      blast = react.Start(DropLoad(combineType, *aim.target, grass));
    }
  }
  co_await blast;
}

// Shows the ring around a missile's target. If `piece` is given, the ring disappears with it.
engine::Routine Missiles::MarkTarget(engine::Vec3 position, EliminateItem* piece) {
  const engine::Ref<EliminateItem> marked = piece;
  const EliminateGrid* cell = piece ? piece->GetContainGrid() : nullptr;
  engine::Object& ring = run.effects.GetEffect(PARTICLE_MISSLE_TARGET, /*shouldActive=*/true);
  const engine::Hold shown([this, &ring] { run.effects.ReleaseEffect(ring); });
  ring.SetWorld(position);
  while (!cell || (marked && !marked->IsDying() && marked->GetContainGrid() == cell)) co_await engine::NextStep{};
  if (auto* clips = ring.Get<engine::ClipPlayer>()) clips->Play("gone");
  co_await engine::Seconds(kMarkFade);
}

engine::Routine Missiles::FlyAndRetarget(engine::Object& missile, EliminateGrid& fromG, Aim& aim,
                                         engine::Handle& mark) {
  engine::Signal turningPoint;
  engine::Vec3 lastPosition = fromG.Position();
  float speed = 0;
  const engine::Handle flight =
      run.mover.MissleFly(fromG, aim.position, missile, kNoDelay, [&](bool, float rate, float now) {
        speed = now;
        if (rate > kTurningPoint) return turningPoint.Give();
        lastPosition = missile.World();
      });
  engine::Hold watching([flight] { flight.Stop(); });

  co_await turningPoint.Wait();
  const bool turns = aim.Reconsider();
  if (turns || !mark.Running()) {
    mark.Stop();
    mark = react.Start(MarkTarget(aim.position));
  }
  if (turns) {
    watching.End();
    co_await OneMissleChangeLaneFlyReaction(missile, lastPosition, speed * kTurnSpeedUp, aim.position);
  } else {
    co_await flight;
  }
}

// It shoots on the way it was heading, and swings round from there.
engine::Routine Missiles::OneMissleChangeLaneFlyReaction(engine::Object& missile, engine::Vec3 lastPosition,
                                                         float startSpeed, engine::Vec3 end) {
  using engine::Distance;
  const engine::Vec3 start = missile.World();
  const engine::Vec3 corner =
      start + engine::Normalized(start - lastPosition) * (Distance(start.XY(), end.XY()) * kTurnOvershoot);
  const float length = Distance(start.XY(), corner.XY()) + Distance(corner.XY(), end.XY());
  return run.mover.BezierMove(missile, {.start = start,
                                        .corner = corner,
                                        .end = end,
                                        .timeCost = length / std::max(startSpeed, kMinTurnSpeed),
                                        .shouldRotate = true,
                                        .speedAccelerate = 1});
}

engine::Routine Missiles::DropLoad(EliminateItemType combineType, EliminateGrid& toG, bool grass) {
  if (grass) SpreadGrassIfOpen(toG);
  if (combineType == Bomb) return react.blasts.BombReaction(toG.At(), toG.Position(), {.existGrass = grass});
  return react.blasts.Line(combineType == Horizon ? LineAxis::Row : LineAxis::Column, toG.At(),
                           /*shouldPlaySound=*/true, grass);
}

void Missiles::OnOneMissleFlyComplete(EliminateGrid& toG, engine::Vec3 targetPosition, bool shouldSpreadGrass) {
  Strike(toG, targetPosition, shouldSpreadGrass, EliminateSoundType::MissleHit, PARTICLE_MISSLE_HIT);
}

void Missiles::OnOneDropFlyComplete(EliminateGrid& toG, bool shouldSpreadGrass) {
  Strike(toG, toG.Position(), shouldSpreadGrass, EliminateSoundType::MissleHit, PARTICLE_MAGIC_BOTTLE);
}

void Missiles::OnOneRocketFlyComplete(EliminateGrid& toG, engine::Vec3 targetPosition, bool shouldSpreadGrass) {
  Strike(toG, targetPosition, shouldSpreadGrass, EliminateSoundType::RocketHit, PARTICLE_ROCKET_HIT);
}

void Missiles::Strike(EliminateGrid& toG, engine::Vec3 targetPosition, bool shouldSpreadGrass, EliminateSoundType sound,
                      std::string_view effect) {
  if (&toG.GetParentPage() != &run.Page()) return;
  run.PlaySound(sound, targetPosition);

  EliminateReactInfo alone = run.rules.Combine(toG.GetDerizItem(), nullptr);
  const bool fires = alone.reactType != EliminateReactType::none && !toG.GetTopCoverItem();
  if (!fires && !run.effects.IsLow()) run.effects.ShowBaseParticle(effect, targetPosition);
  if (shouldSpreadGrass) SpreadGrassIfOpen(toG);
  if (fires) {
    react.Start(react.firing.DelayPropReaction(std::move(alone)));
  } else {
    react.hits.DestroyOneGridOneLife(toG, Missle, react.ReactionCount(), /*shouldSpreadGrass=*/false);
    react.isReactionForDynamicStrategy.Pulse();
  }
}

void Missiles::RocketFlyReaction(EliminateGrid& grid) {
  for (const auto& [leftmost, rightmost, delay] : kRockets) {
    const engine::Vec3 peak{run.random.Real(leftmost, rightmost), run.random.Real(4, 5)};
    react.Start(OneRocketFlyReaction(grid, grid.Position() + peak * GRID_SIDE_SIZE, delay));
  }
}

engine::Routine Missiles::OneRocketFlyReaction(EliminateGrid& grid, engine::Vec3 corner, float delay) {
  const Busy::Token flying = react.somethingFlying.Hold();
  const Aim aim(run.rules, grid, Rocket);
  if (!aim.target) co_return;

  engine::Object& rocket = run.effects.GetEffect(GetFlyItemName(Rocket), /*shouldActive=*/false);
  const engine::Vec2 swing{2 * GRID_SIDE_SIZE, 0};
  const BezierNFlight arc{.points = {grid.Position().XY(), corner.XY() - swing, corner.XY() + swing, aim.position.XY()},
                          .timeCost = kRocketTime,
                          .delay = delay,
                          .shouldRotate = true};
  co_await run.mover.BezierMoveN(rocket, arc);
  react.flights.DelayReleaseFlyGO(rocket, kTrailTime);
  OnOneRocketFlyComplete(*aim.target, aim.position, grid.ExistGrass());
}

}  // namespace deriz
