#include "deriz/reactions/colour_ball.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/charge_pop.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/reactions/blasts.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/synthesis.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/rule.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using enum EliminateReactType;
using Config = EliminateMoveConfig;
using Type = EliminateItemType;

constexpr float kBeamGap = 0.06f;
constexpr float kBeamGapJitter = 0.1f;
constexpr float kBeamTrailTime = 3;
constexpr float kRefillDelay = 0.02f;
constexpr float kTriggerGap = 0.06f;
constexpr float kSecondBlastDelay = 0.5f;
constexpr float maxWaitTime = 50;
constexpr float kShrinkSpeed = 3.6f;
constexpr float kAfterglow = 1;

constexpr std::string_view kBurstEffects[kColourCount] = {PARTICLE_EXCHANGE_HIT_END1, PARTICLE_EXCHANGE_HIT_END2,
                                                          PARTICLE_EXCHANGE_HIT_END3, PARTICLE_EXCHANGE_HIT_END4,
                                                          PARTICLE_EXCHANGE_HIT_END5, PARTICLE_EXCHANGE_HIT_END6};

// Other effects shorten an endless lock, so it is renewed in every step.
engine::Routine KeepEmpty(EliminateGrid& cell) {
  for (;;) {
    cell.FallLockCountDown(EliminateGrid::kEndlessLock);
    co_await engine::NextStep{};
  }
}

engine::Routine DelayHideExchangeSelfEffect(LevelRun& run, engine::Object& ballEffect, ChargePop exchangeCountPop) {
  const Busy::Token flying = run.reactions.somethingFlying.Hold();
  run.PlaySound(EliminateSoundType::ExhangeFade, ballEffect.World());
  run.StopSound(EliminateSoundType::Exhange);
  exchangeCountPop.Close(run.effects, 1 / kShrinkSpeed + kAfterglow);
  engine::Object& light = run.effects.GetEffect(PARTICLE_EXCHANGE_END_LIGHT, /*shouldActive=*/true);
  light.SetWorld(ballEffect.World());

  for (float rate = 1; rate > 0; rate -= kShrinkSpeed * engine::kStep) {
    ballEffect.SetScale(rate);
    co_await engine::NextStep{};
  }
  run.effects.ReleaseEffect(ballEffect);
  co_await engine::Seconds(kAfterglow);
  run.effects.ReleaseEffect(light);
}

// One firing of one ball.
class ColourBall {
 public:
  ColourBall(LevelRun& run, const EliminateReactInfo& info)
      : run(run),
        react(run.reactions),
        kind(info.reactType),
        exchangeTypes(info.exchangeTypes),
        exchangeGrid(*info.propItem->GetContainGrid()),
        reactionIndex(react.ReactionCount()),
        routines(run.scene) {}

  engine::Routine Fire(EliminateItem& ball, std::function<void()> onShineComplete) {
    const Busy::Token flying = react.somethingFlying.Hold();
    run.PlaySound(EliminateSoundType::Exhange, ball.Position());
    ball.UnLockItem();
    const bool isDestroyPropSucceed = react.hits.DestroyPropItem(ball, reactionIndex);
    react.hits.DestroyOneGridOneLife(exchangeGrid, Type::Exchange, reactionIndex, /*shouldSpreadGrass=*/false);
    engine::Object& ballEffect = ShowAtBall(PARTICLE_EXCHANGE, "setout", "setout_super");
    run.shake.ShakeScreen(ScreenShakeArea::ExchangeReaction);
    existGrass = exchangeGrid.ExistGrass();
    const engine::Handle keepingEmpty = routines.Run(KeepEmpty(exchangeGrid));
    if (run.settings.enableExchangeChargeCountPop &&
        (RandomGetExchangeShineItem(exchangeTypes[0]) || RandomGetExchangeShineItem(exchangeTypes[1]))) {
      exchangeCountPop.Open(run.effects, exchangeGrid.Position());
    }
    run.effects.Announce("effect_exchange");

    co_await Shine();

    keepingEmpty.Stop();
    exchangeGrid.FallLockCountDown(kRefillDelay);
    run.loop.CheckFresh();
    if (isDestroyPropSucceed) {
      react.flights.AddBonusCountAfterPropReact(BonusCoins(Type::Exchange), exchangeGrid.Position());
    }
    react.Start(DelayHideExchangeSelfEffect(run, ballEffect, exchangeCountPop));
    if (onShineComplete) onShineComplete();

    if (kind == exchangeBall) {
      ClearShineItems();
    } else {
      co_await FireShineItems();
    }
  }

 private:
  // A piece that a beam has reached, or the special piece that it has become.
  struct ShineItem {
    engine::Ref<EliminateItem> piece;
    engine::Object* glow;
    FlyList flights;  // those of the pieces that were there before
  };

  engine::Object& ShowAtBall(std::string_view name, std::string_view normalPart, std::string_view superPart) {
    engine::Object& effect = run.effects.GetEffect(name, /*shouldActive=*/false);
    if (run.settings.isSuperExchangeMode) SwapParts(effect, normalPart, superPart);
    effect.SetWorld(exchangeGrid.Position());
    effect.SetActive(true);
    return effect;
  }

  EliminateItem* RandomGetExchangeShineItem(Type colour) const {
    FixedList<EliminateItem*, GetTotalGridCount()> candidates;
    for (const EliminateGrid* cell : run.Page().AllGrids()) {
      if (isExchangeShoot[cell->At()]) continue;
      if (EliminateItem* piece = cell->TryExchangeShine(colour)) candidates.push_back(piece);
    }
    return candidates.empty() ? nullptr : candidates[run.random.Whole(0, static_cast<int>(candidates.size()))];
  }

  // Ends when the last beam has landed.
  engine::Routine Shine() {
    const Busy::Token reacting = react.isReactionForDynamicStrategy.Hold();
    react.isReactionForDynamicStrategy.Pulse();
    co_await ShootAll(0, RandomGetExchangeShineItem(exchangeTypes[0]));
    if (exchangeTypes[1] != Type::None) {
      // The first piece of the second colour is picked before the pause, and may go during it.
      EliminateItem* first = RandomGetExchangeShineItem(exchangeTypes[1]);
      const engine::Ref<EliminateItem> watched = first;
      co_await engine::Seconds(Config::exchangeBallTwoTypeGap);
      if (first && IsGone(watched.Get())) first = RandomGetExchangeShineItem(exchangeTypes[1]);
      co_await ShootAll(1, first);
    }
    for (const engine::Handle& beam : beams) co_await beam;
  }

  engine::Routine ShootAll(int exchangeTypeIndex, EliminateItem* first) {
    for (EliminateItem* piece = first; piece; piece = RandomGetExchangeShineItem(exchangeTypes[exchangeTypeIndex])) {
      ++exchangeTypeDestroyCounts[exchangeTypeIndex];
      isExchangeShoot[piece->GetContainGrid()->At()] = true;
      if (piece->IsFalling()) {
        co_await engine::NextStep{};
        continue;
      }
      piece->ExchangeShine();
      beams.push_back(routines.Run(ExchangeBallShootReaction(piece)));
      co_await engine::Seconds(kBeamGap * run.random.Real(1 - kBeamGapJitter, 1 + kBeamGapJitter));
      run.counter.AddExchangeChargeCount(1);
      exchangeCountPop.Show(static_cast<int>(beams.size()));
    }
  }

  engine::Routine ExchangeBallShootReaction(engine::Ref<EliminateItem> piece) {
    run.PlaySound(EliminateSoundType::ExchangeShoot, exchangeGrid.Position());
    engine::Object& beam = ShowAtBall(PARTICLE_EXCHANGE_SHOOT, "normal", "super");
    const engine::Vec3 start = exchangeGrid.Position(), end = piece->GetContainGrid()->Position();
    for (double progress = 0; !engine::Reached(progress, 1);) {
      progress += engine::kStepSeconds * Config::exchangeBallShootSpeed;
      beam.SetWorld(engine::Lerp(start, end, static_cast<float>(progress)));
      co_await engine::NextStep{};
    }
    run.effects.ReleaseEffect(beam, kBeamTrailTime);
    run.shake.ShakeScreen(ScreenShakeArea::ExchangeHit);
    if (piece) Reach(*piece);
  }

  void Reach(EliminateItem& piece) {
    piece.ExchangeShineOver();
    EliminateGrid& cell = *piece.GetContainGrid();
    if (EliminateItem* cover = cell.GetTopCoverItem()) return HitCover(*cover);
    if (cell.EnableInDisableOut() || std::ranges::count(exchangeTypes, piece.GetItemType()) == 0) return;

    if (kind != exchangeBall) {
      Convert(piece, cell);
    } else if (piece.ExchangeShine()) {
      Catch(piece, {});
    }
  }

  void HitCover(EliminateItem& cover) {
    const Worth worth = react.flights.Appraise(cover);
    if (!cover.ExchangeDestroy(worth.Counts(), reactionIndex)) return;
    if (react.flights.CreditNow(cover, worth)) react.hits.ShowDestroyParticle(cover);
    run.PlaySound(cover.GetOriginItemType(), kWholePiece, cover.Position());
    cover.GetContainGrid()->ShowGridEffect();
  }

  void Catch(EliminateItem& piece, FlyList flights) {
    piece.PlayExchangeShineHitAnimation();
    engine::Object* glow =
        run.effects.IsLow() ? nullptr : &run.effects.GetEffect(PARTICLE_EXCHANGE_HIT, /*shouldActive=*/true);
    if (glow) glow->SetWorld(piece.Position());
    shineItems.push_back({piece, glow, std::move(flights)});
  }

  Type DrawSpecial() const {
    if (kind == missleBall) return Type::Missle;
    if (kind == bombBall) return Type::Bomb;
    return run.random.Whole(0, 2) == 0 ? Type::Horizon : Type::Vertical;
  }

  void Convert(EliminateItem& piece, EliminateGrid& cell) {
    const Type type = DrawSpecial();
    EliminateItem& special = *run.Page().GetItemInstance(type);
    react.synthesis.CountAndShowSyntheticPop(type, cell.Position());
    piece.SetPop(true);
    FlyList flights = ExchangeDestroyItem(piece, cell);
    cell.ReplaceItem(&special, {.shouldReset = true});
    special.ExchangeShine();
    Catch(special, std::move(flights));
    if (existGrass) cell.SpreadGrass();
  }

  // Removes the piece, and whatever comes out of it into its place. Returns their flights, which start later.
  FlyList ExchangeDestroyItem(EliminateItem& piece, const EliminateGrid& cell) {
    FlyList flights;
    for (EliminateItem* item = &piece; !IsGone(item); item = cell.GetItemInLayer(piece.GetItemLayer())) {
      const Worth worth = react.flights.Appraise(*item);
      item->ForceDestroy(reactionIndex, kNoDelay);
      react.flights.Credit(*item, worth, flights, Config::exchangeBallTargetFlyDelay);
    }
    return flights;
  }

  void ClearShineItems() {
    FlyList flyList;
    std::array<std::vector<EliminateGrid*>, 2> cleared;
    for (const ShineItem& one : shineItems) {
      if (one.glow) run.effects.ReleaseEffect(*one.glow);
      if (!one.piece) continue;
      EliminateGrid& cell = *one.piece->GetContainGrid();
      const Type colour = one.piece->GetItemType();
      if (Clear(*one.piece, cell, flyList)) cleared[colour == exchangeTypes[0] ? 0 : 1].push_back(&cell);
      if (IsDerizItemType(colour) && !run.effects.IsLow()) {
        run.effects.ShowBaseParticle(kBurstEffects[ToInt(colour) - ToInt(Type::Deriz1)], cell.Position());
      }
    }
    react.flights.TargetFlyReaction(flyList);
    for (const int i : {0, 1}) {
      if (cleared[i].empty()) continue;
      react.synthesis.DestroyInfluenceItems(cleared[i], kind, Config::itemDestroyLockGridFall, exchangeTypes[i]);
      run.effects.ShowCountPop(exchangeTypes[i], static_cast<int>(cleared[i].size()), exchangeGrid.Position());
    }
  }

  bool Clear(EliminateItem& piece, EliminateGrid& cell, FlyList& flyList) {
    piece.ExchangeShineOver();
    const Worth worth = react.flights.Appraise(piece);
    if (!piece.ExchangeDestroy(worth.Counts(), reactionIndex)) return false;
    if (react.flights.Credit(piece, worth, flyList)) react.hits.ShowDestroyParticle(piece);
    react.hits.DestroyOneGridOneLife(cell, Type::Exchange, reactionIndex, existGrass);
    cell.ShowGridEffect();
    cell.FallLockCountDown(Config::itemDestroyLockGridFall);
    piece.SetPop(true);
    return true;
  }

  engine::Routine FireShineItems() {
    const float gap = kind == bombBall ? Config::exchangeBallBombTriggerGap : kTriggerGap;
    const int secondIndex = react.ReactionCount();
    if (kind == bombBall) run.shake.ShakeScreen(ScreenShakeArea::BombExchangeReaction);
    for (const int i : {0, 1}) {
      run.effects.ShowCountPop(exchangeTypes[i], exchangeTypeDestroyCounts[i], exchangeGrid.Position());
    }

    std::vector<engine::Handle> firings;
    for (const ShineItem& one : shineItems) {
      if (one.piece) firings.push_back(FireSpecial(*one.piece, secondIndex));
      if (one.glow) run.effects.ReleaseEffect(*one.glow);
      react.flights.StartDelayed(one.flights);
      if (&one != &shineItems.back()) co_await engine::Seconds(gap);
    }
    for (auto steps = engine::StepsFor(maxWaitTime); steps > 0; --steps) {
      if (std::ranges::none_of(firings, &engine::Handle::Running)) break;
      co_await engine::NextStep{};
    }
  }

  engine::Handle FireSpecial(EliminateItem& special, int secondIndex) {
    special.ExchangeShineOver();
    const EliminateReactInfo alone = run.rules.Combine(&special, nullptr);
    if (alone.reactType == none) return {};
    special.ExchangeShine();

    // In super mode a bomb goes off twice. Its shine shields it from the first blast.
    const EliminateGrid& cell = *special.GetContainGrid();
    const bool twice = run.settings.isSuperExchangeMode && alone.reactType == bomb;
    const engine::Handle firing = react.Start(react.firing.DelayPropReaction(
        alone, {.delay = twice ? kSecondBlastDelay : -1, .isExchangeReact = true, .reactionIndex = reactionIndex}));
    if (twice) {
      react.Start(react.blasts.BombReaction(
          cell.At(), cell.Position(),
          {.shouldShakeScreen = false, .existGrass = existGrass, .reactionIndex = secondIndex}));
    }
    run.Page().OnGridDestroy(cell.hIndex, cell.wIndex);
    return firing;
  }

  LevelRun& run;
  EliminateReact& react;
  const EliminateReactType kind;
  const std::array<Type, 2> exchangeTypes;  // the second only in super mode
  EliminateGrid& exchangeGrid;
  const int reactionIndex;
  bool existGrass = false;

  Grid<bool> isExchangeShoot;  // no cell is picked twice
  std::array<int, 2> exchangeTypeDestroyCounts{};
  std::vector<engine::Handle> beams;
  std::vector<ShineItem> shineItems;
  ChargePop exchangeCountPop;
  engine::Routines routines;
};

}  // namespace

engine::Hold ReserveColours(LevelRun& run, const EliminateReactInfo& info) {
  const auto mark = [&rules = run.rules, taking = info.exchangeTypes](bool taken) {
    for (const EliminateItemType colour : taking) rules.SetDerizTypeExchangeState(colour, taken);
  };
  mark(true);
  return engine::Hold([mark] { mark(false); });
}

engine::Routine ExchangeBallReaction(LevelRun& run, EliminateReactInfo info, std::function<void()> onShineComplete) {
  const engine::Hold reserved = ReserveColours(run, info);
  ColourBall ball(run, info);
  co_await ball.Fire(*info.propItem, std::move(onShineComplete));
}

}  // namespace deriz
