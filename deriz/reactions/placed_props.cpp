#include "deriz/reactions/placed_props.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/activity_send.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/particle.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/reactions/special_kinds.h"
#include "deriz/reactions/synthesis.h"
#include "deriz/rules/move.h"
#include "deriz/words/bezier.h"
#include "deriz/words/item_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using enum EliminateItemType;

constexpr float kPlacingGap = 0.2f;

constexpr float kThrowHeight = 3 * GRID_SIDE_SIZE;
constexpr float kThrowSpeedUp = 0.06f;  // for each step

// A prop in the air, with its tail.
struct Thrown {
  void Place(float rate) const {
    const engine::Vec2 at = GetBesierPoint(path, rate);
    copy->SetWorld(at);
    tail->SetWorld(at);
  }

  engine::Object* copy;
  engine::Object* tail;
  std::array<engine::Vec2, 3> path;
};

}  // namespace

std::vector<EliminateItemType> SortPrePropTypes(std::span<const EliminateItemType> prePropTypes) {
  std::vector<EliminateItemType> sorted;
  for (const EliminateItemType type : {Exchange, Bomb, Horizon, Vertical, Missle}) {
    sorted.insert(sorted.end(), std::ranges::count(prePropTypes, type), type);
  }
  return sorted;
}

engine::Routine PlacedProps::SetPreProps(std::vector<PropPlacement> props, bool silence) {
  const Busy::Token placing = react.somethingSynthetic.Hold();
  for (const PropPlacement& prop : props) {
    co_await engine::Seconds(kPlacingGap);
    ReplaceOnePropToGrid(*prop.grid, prop.type, silence);
  }
}

void PlacedProps::ReplaceOnePropToGrid(EliminateGrid& replaceGrid, EliminateItemType propType, bool silence) {
  if (!IsSpecialType(propType)) return;
  const engine::Vec3 position = replaceGrid.Position();
  EliminateItem& prop = *replaceGrid.GetParentPage().GetItemInstance(propType);
  react.removal.Vacate(replaceGrid, react.ReactionCount());
  replaceGrid.ReplaceItem(&prop, {.shouldReset = true});

  if (silence) {
    run.effects.ShowBaseParticle(PARTICLE_SYNTHETIC_SEND, position);
  } else {
    react.synthesis.CountAndShowSyntheticPop(propType, position);
    auto* effect = run.effects.ShowBaseParticle(KindOfSpecial(propType).sendEffect, position, {.hook = &prop.object});
    prop.Born(/*isPropBorn=*/true, /*shouldLock=*/true, /*isBonusTime=*/false);
    if (effect) effect->SetPropBornShow(prop.object, prop.GetItemType(), run.settings.isSuperExchangeMode);
  }
  run.PlaySound(EliminateSoundType::PrePropSend, position);
}

engine::Routine PlacedProps::ActivitySendProp(ActivityPropSendShowStyle showStyle, std::vector<PropPlacement> props,
                                              int prePropCount) {
  const float delay = static_cast<float>(prePropCount) * kPlacingGap;
  engine::Object& sender = run.effects.GetEffect(ACTIVITY_SEND_PROP, /*shouldActive=*/true);
  engine::Signal thrown;
  engine::Vec2 hand;
  const auto onSendProp = [&](engine::Vec2 position) {
    hand = position;
    thrown.Give();
  };
  const auto onMoveEnd = [this, &sender] { run.effects.ReleaseEffect(sender); };
  sender.Need<EliminateActivitySend>().StartMove(showStyle, delay, onSendProp, onMoveEnd);
  co_await thrown.Wait();
  co_await MovePropToGrid(props, hand);
}

engine::Routine PlacedProps::MovePropToGrid(std::span<const PropPlacement> props, engine::Vec2 start) {
  std::vector<Thrown> thrown;
  for (const auto& [grid, type] : props) {
    engine::Object& copy =
        run.effects.GetEffect(type == Missle ? SEND_FLY_MISSLE : GetFlyItemName(type), /*shouldActive=*/true);
    if (type == Exchange && run.settings.isSuperExchangeMode) SwapParts(copy, "show/exchange", "show/exchange_super");
    const engine::Vec2 end = grid->Position().XY(), top{(start.x + end.x) / 2, start.y + kThrowHeight};
    thrown.push_back(
        {&copy, &run.effects.GetEffect(ACTIVITY_SEND_RPOP_TAIL, /*shouldActive=*/true), {start, top, end}});
  }

  for (float rate = 0, speed = 1; rate < 1; rate += engine::kStep * speed) {
    for (const Thrown& one : thrown) one.Place(rate);
    speed += kThrowSpeedUp;
    co_await engine::NextStep{};
  }

  for (const Thrown& one : thrown) {
    run.effects.ReleaseEffect(*one.copy);
    run.effects.ReleaseEffect(*one.tail);
  }
  for (const auto& [grid, type] : props) ReplaceOnePropToGrid(*grid, type, /*silence=*/true);
}

void PlacedProps::VideoPropToGrid(std::span<const PropPlacement> props, engine::Vec2 start) {
  for (const PropPlacement& prop : props) react.Start(OneVideoPropToGrid(prop, start));
}

engine::Routine PlacedProps::OneVideoPropToGrid(PropPlacement prop, engine::Vec2 start) {
  const Busy::Token flying = react.somethingFlying.Hold();
  engine::Object& copy = run.effects.GetEffect(GetFlyItemName(prop.type), /*shouldActive=*/false);
  const engine::Vec3 end = prop.grid->Position();
  const bool dips = run.random.Real(-1, 1) < 0;
  const BezierFlight arc{.start = start,
                         .corner = {(start.x + end.x) / 2, dips ? start.y - 2 : end.y + 3.5f},
                         .end = end,
                         .timeCost = 4,
                         .speedScale = 4,
                         .speedAccelerate = -1.2f,
                         .needCurve = true};
  co_await run.mover.BezierMove(copy, arc);

  ReplaceOnePropToGrid(*prop.grid, prop.type, /*silence=*/true);
  run.effects.ShowBaseParticle(PARTICLE_SYNTHETIC_SEND, end);
  run.PlaySound(EliminateSoundType::Synthetic, engine::Vec3(end));
  run.effects.ReleaseEffect(copy);
}

}  // namespace deriz
