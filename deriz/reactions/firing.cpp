#include "deriz/reactions/firing.h"

#include <algorithm>
#include <stdexcept>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/blasts.h"
#include "deriz/reactions/colour_ball.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/missiles.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/ruin_ball.h"
#include "deriz/reactions/synthesis.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/rule.h"

namespace deriz {
namespace {

using enum EliminateReactType;

constexpr float kLineBombFuse = 0.56f;

// The six lines of a line with a bomb, by their offset from the centre: first three along the swap, then three across.
struct LineBombLine {
  bool alongSwap;
  int offset;
  bool sounds;
};
constexpr LineBombLine kLineBombLines[] = {{true, 0, false}, {true, 1, false},  {true, -1, false},
                                           {false, 1, true}, {false, 0, false}, {false, -1, false}};

bool CanFire(const EliminateReactInfo& info) {
  return info.propItem && info.propItem->CanDestroy(EliminateItemType::All);
}

}  // namespace

void Firing::PropReactions(std::span<const EliminateReactInfo> reacts, float stagger,
                           std::function<void()> onComplete) {
  if (std::ranges::none_of(reacts, CanFire)) {
    if (onComplete) onComplete();
    return;
  }
  std::vector<engine::Routine> firings;
  for (const EliminateReactInfo& info : reacts) {
    const float delay = stagger > 0 ? run.random.Real(0, stagger) : -1;
    if (CanFire(info)) firings.push_back(DelayPropReaction(info, {.delay = delay}));
  }
  react.Start(FireAll(std::move(firings), std::move(onComplete)));
}

engine::Routine Firing::FireAll(std::vector<engine::Routine> firings, std::function<void()> onComplete) {
  co_await engine::AllOf(std::move(firings));
  if (onComplete) onComplete();
}

engine::Routine Firing::DelayPropReaction(EliminateReactInfo info, FireOptions options) {
  if (options.delay > 0) {
    const engine::Hold colours = ReserveColours(run, info);
    const Busy::Token bonus = react.isWinPropReact.Hold(), flying = react.somethingFlying.Hold();
    int64_t stepsLeft = engine::StepsFor(options.delay);
    do {
      co_await engine::NextStep{};
      if (IsGone(info.propItem.Get())) co_return;
    } while (--stepsLeft > 0 || info.propItem->IsFalling());
  }
  if (!info.propItem) co_return;

  EliminateItem& piece = *info.propItem;
  piece.UnLockItem();
  piece.ExchangeShineOver();
  if (!CanFire(info)) {
    react.somethingFlying.Pulse();
    co_return;
  }
  piece.LockItem();
  if (info.mixItem) info.mixItem->UnLockItem();
  if (run.outcome.IsWinBonusEnd()) co_return;

  EliminateGrid* mixGrid = info.mixItem ? info.mixItem->GetContainGrid() : nullptr;
  if (info.mixItem && info.reactType != exchangeBall) react.hits.DestroyMixPropItem(*info.mixItem);

  const engine::Handle effect = react.Start(Effect(info, options, mixGrid));
  if (info.reactType != lineBomb) Score(info.reactType, options);
  co_await effect;
}

engine::Routine Firing::FireOnLanding(engine::Ref<EliminateItem> piece) {
  while (piece && piece->IsFalling()) co_await engine::NextStep{};
  const EliminateReactInfo alone = run.rules.Combine(piece.Get(), nullptr);
  if (alone.reactType != none) co_await DelayPropReaction(alone, {});
}

void Firing::SyntheticAndPropReactions(const EliminateReactInfo& propReact, const EliminateReactInfo& syntheticReact) {
  if (!propReact.propItem || propReact.propItem->IsItemBusy()) {
    react.synthesis.DelaySyntheticReaction(syntheticReact);
    run.OnInteractionReactionComplete();
    return;
  }
  propReact.propItem->LockItem();
  react.Start(FireWithMatch(propReact, syntheticReact));
  Score(propReact.reactType, {});
  react.isReactionForDynamicStrategy.Pulse();
}

engine::Routine Firing::FireWithMatch(EliminateReactInfo info, EliminateReactInfo match) {
  const std::function<void()> synthesise = [&] { react.synthesis.DelaySyntheticReaction(match); };
  if (info.reactType == exchangeBall) {
    co_await ExchangeBallReaction(run, info, synthesise);
  } else {
    synthesise();
    if (info.propItem) co_await Effect(info, {}, nullptr);
  }
  run.OnInteractionReactionComplete();
}

void Firing::Detonate(EliminateItem& special) {
  EliminateGrid& cell = *special.GetContainGrid();
  const EliminateItemType type = special.GetItemType();
  // The lock keeps the effect from setting off its own piece again.
  if (type != EliminateItemType::Exchange) special.LockItem();
  if (type == EliminateItemType::Missle) {
    react.Start(react.missiles.MissleReaction(cell, missle, /*isExchangeReact=*/false));
  } else if (type == EliminateItemType::Horizon) {
    react.Start(react.blasts.HorizonReaction(cell.At()));
  } else if (type == EliminateItemType::Vertical) {
    react.Start(react.blasts.VerticalReaction(cell.At()));
  } else if (type == EliminateItemType::Bomb) {
    react.Start(react.blasts.BombReaction(cell.At(), cell.Position()));
  } else if (auto alone = run.rules.Combine(&special, nullptr); alone.reactType == exchangeBall) {
    react.Start(ExchangeBallReaction(run, std::move(alone)));
  }
  const Worth worth = react.flights.Appraise(special);
  if (!special.ForceDestroy(kNoReaction, kNoDelay)) return;  // a ball that has fired has counted itself
  react.hits.CreditFired(special, worth);
  react.flights.AddBonusCountAfterPropReact(BonusCoins(type), cell.Position());
}

// Takes the piece off the board, and returns the routine of what it does.
engine::Routine Firing::Effect(const EliminateReactInfo& info, FireOptions options, EliminateGrid* mixGrid) {
  EliminateItem& piece = *info.propItem;
  EliminateGrid& cell = *piece.GetContainGrid();
  const Coord centre = cell.At();
  switch (info.reactType) {
    case missle:
    case horizonMissle:
    case verticalMissle:
    case bombMissle:
      Consume(piece, /*withCoins=*/true);
      return react.missiles.MissleReaction(cell, info.reactType, options.isExchangeReact);
    case trippleMissle: {
      const int reactionIndex = Consume(piece, /*withCoins=*/false);
      const bool grass = cell.ExistGrass() || (mixGrid && mixGrid->ExistGrass());
      return react.missiles.TrippleMissleReaction(cell, grass, reactionIndex);
    }
    case horizon:
      Consume(piece, /*withCoins=*/true);
      return react.blasts.HorizonReaction(centre);
    case vertical:
      Consume(piece, /*withCoins=*/true);
      return react.blasts.VerticalReaction(centre);
    case cross:
      Consume(piece, /*withCoins=*/true);
      return engine::AllOf(react.blasts.HorizonReaction(centre), react.blasts.VerticalReaction(centre));
    case bomb:
      Consume(piece, /*withCoins=*/true);
      return react.blasts.BombReaction(
          centre, piece.Position(),
          {.shouldShakeScreen = !options.isExchangeReact, .reactionIndex = options.reactionIndex});
    case bigBomb:
      return react.blasts.BombBombReaction(centre, Consume(piece, /*withCoins=*/false));
    case lineBomb:
      Consume(piece, /*withCoins=*/true);
      return LineBomb(centre, mixGrid && mixGrid->hIndex == centre.h, options);
    case missleBall:
    case lineBall:
    case bombBall:
      // No beam reaches the floor below the piece that the ball was swapped with.
      if (mixGrid)
        react.hits.DestroyOneGridOneLife(*mixGrid, EliminateItemType::Exchange, react.ReactionCount(),
                                         /*shouldSpreadGrass=*/false);
      [[fallthrough]];
    case exchangeBall:
      return ExchangeBallReaction(run, info);
    case ruinBall:
      return RuinBallReaction(run, piece, mixGrid);
    default:
      piece.UnLockItem();
      throw std::logic_error("Only special pieces can be fired");
  }
}

engine::Routine Firing::LineBomb(Coord centre, bool swappedAlongRow, FireOptions options) {
  run.shake.ShakeScreen(ScreenShakeArea::BombLineReaction, /*isScreenShake=*/false, /*isVibrate=*/true);
  run.PlaySound(EliminateSoundType::LineBomb, run.Page().GetGridPosition(centre.h, centre.w));
  {
    const Busy::Token fuse = react.somethingFlying.Hold();
    co_await engine::Seconds(kLineBombFuse);
  }

  std::vector<engine::Routine> lines;
  for (const auto& [alongSwap, offset, sounds] : kLineBombLines) {
    lines.push_back(alongSwap == swappedAlongRow ? react.blasts.HorizonReaction(centre + Coord{offset, 0}, sounds)
                                                 : react.blasts.VerticalReaction(centre + Coord{0, offset}, sounds));
  }
  const engine::Handle all = react.Start(engine::AllOf(std::move(lines)));
  run.shake.ShakeScreen(ScreenShakeArea::BombLineReaction, /*isScreenShake=*/true, /*isVibrate=*/false);
  Score(lineBomb, options);
  co_await all;
}

// Returns the reaction id with which the piece was removed.
int Firing::Consume(EliminateItem& piece, bool withCoins) {
  piece.UnLockItem();
  const int reactionIndex = react.ReactionCount();
  if (react.hits.DestroyPropItem(piece, reactionIndex) && withCoins) {
    react.flights.AddBonusCountAfterPropReact(BonusCoins(piece.GetItemType()), piece.Position());
  }
  return reactionIndex;
}

void Firing::Score(EliminateReactType type, const FireOptions& options) {
  if (!options.isExchangeReact) run.score.CountReactionScore(type, !options.isStepToProp);
}

}  // namespace deriz
