#include "deriz/reactions/target_flights.h"

#include "deriz/board/pages/page.h"
#include "deriz/board/pieces/collector.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/piece_look.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/flying_body.h"
#include "deriz/rules/move.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "deriz/words/move_config.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

using Type = EliminateItemType;
using Config = EliminateMoveConfig;

constexpr float kHalfCell = GRID_SIDE_SIZE / 2;
constexpr float kDispenserDelay = 0.3f;  // popcorn and candy wait for their box to open

constexpr int kFirstSortingOrder = 18000;
constexpr int kSortingOrderGap = 5;

}  // namespace

FlyInfo FlyInfo::Of(const EliminateItem& flyItem, EliminateItemType targetType, float delay) {
  const TargetFlyInfo start = flyItem.GetTargetFlyInfo();
  return {targetType, flyItem.FlyType(), start.position, start.angle, start.scale, start.delay.value_or(delay)};
}

Worth TargetFlights::Appraise(const EliminateItem& item) const {
  const EliminateItemType type = item.TargetType();
  return {type, item.FlyType(), run.IsTarget(type), GetTypeCollector(type), item.LifeIndex(), item.StepAdd()};
}

Collector* TargetFlights::GetTypeCollector(EliminateItemType itemType) const {
  if (itemType == Type::None) return nullptr;
  const auto rank = [](const Collector& collector) {  // the highest first, then the leftmost
    const Coord at = collector.Piece().GetContainGrid()->At();
    return Coord{-at.h, at.w};
  };
  Collector* first = nullptr;
  for (const auto& collector : run.Page().collectors) {
    if (!collector || collector->CollectType() != itemType) continue;
    if (!first || rank(*collector) < rank(*first)) first = collector.Get();
  }
  return first;
}

bool TargetFlights::Credit(const EliminateItem& item, const Worth& worth, FlyList& flyList, float delay) {
  return Credit(item, worth, flyList, FlyInfo::Of(item, worth.targetType, delay));
}

bool TargetFlights::Credit(const EliminateItem& item, const Worth& worth, FlyList& flyList, FlyInfo flight) {
  if (worth.collector) {
    CollectFlyReaction(flight, *worth.collector);
  } else if (worth.isTarget && worth.flyType != EliminateFlyType::None) {
    flyList.push_back(std::move(flight));
  } else if (worth.stepAdd > 0) {
    StepAddFlyReaction(item.GetContainGrid()->Position(), item.GetItemType(), worth.stepAdd);
  } else {
    run.FreshTarget(worth.targetType, -1, /*isPreFresh=*/false);
    return true;
  }
  return false;
}

bool TargetFlights::CreditNow(const EliminateItem& item, const Worth& worth, float delay) {
  FlyList flyList;
  const bool onTheSpot = Credit(item, worth, flyList, delay);
  TargetFlyReaction(flyList);
  return onTheSpot;
}

engine::Vec3 TargetFlights::DipCorner(engine::Vec3 start, float depth) const {
  const float left = start.x - kHalfCell;
  return {left < run.Page().GetGridPosition(0, 0).x + kHalfCell ? start.x : left, start.y - GRID_SIDE_SIZE * depth};
}

void TargetFlights::TargetFlyReaction(std::span<const FlyInfo> flyItems, bool gradientCorner) {
  for (size_t i = 0; i < flyItems.size(); ++i) {
    const FlyInfo& flight = flyItems[i];
    const std::optional<engine::Vec3> icon = run.GetTargetInfo(flight.targetType);
    if (!icon) continue;
    const float depth = gradientCorner ? 1 + 0.1f * static_cast<float>(i) : 1;
    react.Start(OneTargetFlyReaction(flight, DipCorner(flight.position, depth), *icon));
  }
}

engine::Object& TargetFlights::FlyingCopy(const FlyInfo& flight) const {
  const EliminateItemType type = flight.targetType;
  if (const std::string_view name = EliminateConstant::GetFlyItemName(type); !name.empty()) {
    engine::Object& copy = run.effects.GetEffect(name, /*shouldActive=*/false);
    if (auto* clips = copy.Get<engine::ClipPlayer>()) clips->Set("fromMerge", flight.fromMerge);
    return copy;
  }
  engine::Object& copy = run.effects.GetEffect(EliminateConstant::FLY_PIECE, /*shouldActive=*/false);
  SetBodyPicture(copy, TargetPicture(type));
  return copy;
}

engine::Routine TargetFlights::OneTargetFlyReaction(FlyInfo flight, engine::Vec3 corner, engine::Vec3 end) {
  const Busy::Token flying = react.somethingFlying.Hold();
  const EliminateItemType type = flight.targetType;
  run.FreshTarget(type, 1, /*isPreFresh=*/true);

  engine::Object& copy = FlyingCopy(flight);
  copy.SetScale(flight.scale);
  if (type == Type::Coin) flight.scale = {1, 1};
  if (type == Type::Popcorn || type == Type::IronBoxCandy) flight.delay = kDispenserDelay;
  if (!flight.sprite.empty()) SetBodyPicture(copy, flight.sprite);
  ShowBody(copy, /*shown=*/true);

  FlourishFlight flourish{.start = flight.position,
                          .corner = corner,
                          .end = end,
                          .moveTimeCost = Config::targetFlyTimeCost,
                          .delay = flight.delay,
                          .originAngle = flight.eulerAngle,
                          .originScale = flight.scale};
  if (flight.flyType == EliminateFlyType::TargetPop) {
    flourish.flourishTimeCost = Config::targetPopTimeCost;
    co_await run.mover.PopFly(copy, flourish);
  } else if (flight.flyType == EliminateFlyType::TargetShake) {
    flourish.flourishTimeCost = Config::targetShakeTimeCost;
    co_await run.mover.ShakeFly(copy, flourish);
  } else {
    const SegmentFlight straight{
        .path = {{flight.position}, {corner, Config::targetCornerAngle, flight.scale.x, kLowShadowOffset}, {end}},
        .moveType = type == Type::Coin ? SegmentMoveType::Coin : SegmentMoveType::Normal,
        .delay = flight.delay};
    co_await run.mover.SegmentMove(copy, straight);
  }

  DelayReleaseFlyGO(copy);
  run.effects.ShowBaseParticle(EliminateConstant::PARTICLE_GOAL_REACHED, end);
  run.FreshTarget(type, -1, /*isPreFresh=*/true);
  run.FreshTarget(type, -1, /*isPreFresh=*/false);
}

void TargetFlights::StartDelayed(std::span<const FlyInfo> flyItems) {
  for (const FlyInfo& flight : flyItems) {
    if (Collector* collector = GetTypeCollector(flight.targetType)) {
      CollectFlyReaction(flight, *collector);
    } else {
      TargetFlyReaction({&flight, 1});
    }
  }
}

void TargetFlights::CollectFlyReaction(const FlyInfo& flyItem, Collector& collector) {
  collector.PreMinusCollectCount();
  react.Start(FlyToCollector(flyItem, collector));
}

engine::Routine TargetFlights::FlyToCollector(FlyInfo flight, engine::Ref<Collector> collector) {
  const Busy::Token flying = react.somethingFlying.Hold();
  engine::Object& copy = FlyingCopy(flight);
  const engine::Vec3 start = flight.position, end = collector->Piece().Position();
  const BezierFlight arc{.start = start,
                         .corner = start + engine::Vec3(1.5f, start.y > end.y ? -3 : 3) * GRID_SIDE_SIZE,
                         .end = end,
                         .timeCost = 2.5f,
                         .delay = flight.delay,
                         .shouldPlayTargetCollectSound = true,
                         .speedScale = 4,
                         .speedAccelerate = -1.2f,
                         .needCurve = true};
  co_await run.mover.BezierMove(copy, arc);
  run.effects.ReleaseEffect(copy);
  if (collector) FeedCollector(*collector);
}

void TargetFlights::FeedCollector(Collector& collector) {
  EliminateItem& piece = collector.Piece();
  const EliminateItemType type = piece.GetItemType();
  if (type == Type::Collector) run.shake.ShakeScreen(ScreenShakeArea::CollectorCollect);
  if (IsBetween(type, Type::CollectRocket, Type::CollectRocketPuppleRight)) {
    run.shake.ShakeScreen(ScreenShakeArea::CollectRocketCollect);
  }

  const EliminateItemType targetType = piece.TargetType();
  const bool isTarget = run.IsTarget(targetType);
  if (!collector.CollectDestroy(isTarget)) return;

  if (isTarget && piece.FlyType() != EliminateFlyType::None) {
    TargetFlyReaction(std::array{FlyInfo::Of(piece, targetType)});
  } else {
    react.hits.ShowDestroyParticle(piece);
    run.FreshTarget(targetType, -1, /*isPreFresh=*/false);
  }
  run.PlaySound(type, kWholePiece, piece.Position());
  piece.GetContainGrid()->FallLockCountDown(Config::itemDestroyLockGridFall);
  piece.GetContainGrid()->ShowGridEffect();
}

void TargetFlights::StepAddFlyReaction(engine::Vec3 startPosition, EliminateItemType itemType, int addStep) {
  react.Start(FlyToMoves(startPosition, itemType, addStep));
}

engine::Routine TargetFlights::FlyToMoves(engine::Vec3 start, EliminateItemType itemType, int addStep) {
  const Busy::Token flying = react.somethingFlying.Hold();
  engine::Object& token = run.effects.GetEffect(EliminateConstant::GetFlyItemName(itemType), /*shouldActive=*/false);
  int order = GetFlySortingOrder();
  for (const std::string_view part : {"show", "shine", "number"}) SetPartOrder(token, part, order++);

  const engine::Vec3 end = run.positions.moves;
  const TokenFlight arc{.start = start,
                        .corner = {(start.x + end.x) / 2, start.y - GRID_SIDE_SIZE * Config::stepAddCornerHeightScale},
                        .end = end,
                        .timeCost = Config::stepAddFlyTimeCost,
                        .delay = Config::stepAddFlyDelayTime};
  co_await run.mover.StepAddFly(token, arc);
  run.effects.ReleaseEffect(token);
  run.AddInteractionCount(addStep, /*silent=*/false);
}

void TargetFlights::AddBonusCountAfterPropReact(int count, engine::Vec3 position) {
  if (!run.outcome.IsInWinState() || run.outcome.IsWinBonusEnd() || !run.targets.ExistCoinTarget()) return;
  FlyList coins;
  for (int i = 0; i < count; ++i) {
    coins.push_back({.targetType = Type::Coin,
                     .flyType = EliminateFlyType::TargetPop,
                     .position = position + engine::Vec3(0, 0.8f * GRID_SIDE_SIZE),
                     .delay = static_cast<float>(2 * i + 1) * 0.03f});
  }
  TargetFlyReaction(coins);
}

void TargetFlights::DelayReleaseFlyGO(engine::Object& flyGO, float delay) {
  ShowBody(flyGO, /*shown=*/false);
  run.effects.ReleaseEffect(flyGO, delay);
}

int TargetFlights::GetFlySortingOrder() {
  return flySortingOrder =
             flySortingOrder < FLY_SORTING_ORDER_BASE ? kFirstSortingOrder : flySortingOrder - kSortingOrderGap;
}

}  // namespace deriz
