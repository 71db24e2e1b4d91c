#include "deriz/reactions/colour_ball.h"

#include <algorithm>
#include <limits>

#include "deriz/board/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/charge_pop.h"
#include "deriz/presentation/effect_names.h"
#include "deriz/presentation/effect_parts.h"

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
constexpr float kFiringGap = 0.06f;
constexpr float kSecondBlastDelay = 0.5f;
constexpr float kLongestWait = 50;
constexpr float kShrinkSpeed = 3.6f;
constexpr float kAfterglow = 1;

constexpr std::string_view kBurstEffects[kColourCount] = {PARTICLE_EXCHANGE_HIT_END1, PARTICLE_EXCHANGE_HIT_END2,
                                                          PARTICLE_EXCHANGE_HIT_END3, PARTICLE_EXCHANGE_HIT_END4,
                                                          PARTICLE_EXCHANGE_HIT_END5, PARTICLE_EXCHANGE_HIT_END6};

// Other effects shorten an endless lock, so it is renewed in every step.
engine::Routine KeepEmpty(EliminateGrid& cell) {
  for (;;) {
    cell.FallLockCountDown(std::numeric_limits<float>::max());
    co_await engine::NextStep{};
  }
}

engine::Routine DelayHideExchangeSelfEffect(LevelRun& run, engine::Object& ballEffect, ChargePop chargePop) {
  const Busy::Token flying = run.reactions.somethingFlying.Hold();
  run.PlaySound(EliminateSoundType::ExhangeFade);
  run.StopSound(EliminateSoundType::Exhange);
  chargePop.Close(run.effects, 1 / kShrinkSpeed + kAfterglow);
  engine::Object& light = run.effects.GetEffect(PARTICLE_EXCHANGE_END_LIGHT, true);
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
        colours(info.exchangeTypes),
        home(*info.propItem->GetContainGrid()),
        reactionIndex(react.ReactionCount()),
        routines(run.scene) {}

  engine::Routine Fire(EliminateItem& ball, std::function<void()> onShineComplete) {
    const Busy::Token flying = react.somethingFlying.Hold();
    run.PlaySound(EliminateSoundType::Exhange);
    ball.UnLockItem();
    const bool consumed = react.hits.DestroyPropItem(ball, reactionIndex);
    engine::Object& ballEffect = ShowAtHome(PARTICLE_EXCHANGE, "setout", "setout_super");
    run.shake.ShakeScreen(ScreenShakeArea::ExchangeReaction);
    existGrass = home.ExistGrass();
    const engine::Handle keepingEmpty = routines.Run(KeepEmpty(home));
    if (run.settings.enableExchangeChargeCountPop && (Pick(colours[0]) || Pick(colours[1]))) {
      chargePop.Open(run.effects, home.Position());
    }
    run.effects.Announce("effect_exchange");

    co_await Shine();

    keepingEmpty.Stop();
    home.FallLockCountDown(kRefillDelay);
    run.loop.CheckFresh();
    if (consumed) react.flights.AddBonusCountAfterPropReact(BonusCoins(Type::Exchange), home.Position());
    react.Start(DelayHideExchangeSelfEffect(run, ballEffect, chargePop));
    if (onShineComplete) onShineComplete();

    if (kind == exchangeBall) {
      ClearCaught();
    } else {
      co_await FireCaught();
    }
  }

 private:
  // A piece that a beam has reached, or the special piece that it has become.
  struct Caught {
    engine::Ref<EliminateItem> piece;
    engine::Object* glow;
    FlyList flights;  // of what stood there before
  };

  engine::Object& ShowAtHome(std::string_view name, std::string_view normalPart, std::string_view superPart) {
    engine::Object& effect = run.effects.GetEffect(name, false);
    if (run.settings.isSuperExchangeMode) SwapParts(effect, normalPart, superPart);
    effect.SetWorld(home.Position());
    effect.SetActive(true);
    return effect;
  }

  EliminateItem* Pick(Type colour) const {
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
    co_await ShootAll(0, Pick(colours[0]));
    if (colours[1] != Type::None) {
      const engine::Ref<EliminateItem> first = Pick(colours[1]);
      const bool found = static_cast<bool>(first);
      co_await engine::Seconds(Config::exchangeBallTwoTypeGap);
      EliminateItem* next = found && IsGone(first.Get()) ? Pick(colours[1]) : first.Get();
      co_await ShootAll(1, next);
    }
    for (const engine::Handle& beam : beams) co_await beam;
  }

  engine::Routine ShootAll(int entry, EliminateItem* first) {
    for (EliminateItem* piece = first; piece; piece = Pick(colours[entry])) {
      ++pickCounts[entry];
      isExchangeShoot[piece->GetContainGrid()->At()] = true;
      if (piece->IsFalling()) {
        co_await engine::NextStep{};
        continue;
      }
      piece->ExchangeShine();
      beams.push_back(routines.Run(ExchangeBallShootReaction(piece)));
      co_await engine::Seconds(kBeamGap * run.random.Real(1 - kBeamGapJitter, 1 + kBeamGapJitter));
      run.counter.AddExchangeChargeCount(1);
      chargePop.Show(static_cast<int>(beams.size()));
    }
  }

  engine::Routine ExchangeBallShootReaction(engine::Ref<EliminateItem> piece) {
    run.PlaySound(EliminateSoundType::ExchangeShoot);
    engine::Object& beam = ShowAtHome(PARTICLE_EXCHANGE_SHOOT, "normal", "super");
    const engine::Vec3 start = home.Position(), end = piece->GetContainGrid()->Position();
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
    if (cell.EnableInDisableOut() || std::ranges::count(colours, piece.GetItemType()) == 0) return;

    if (kind != exchangeBall) {
      Convert(piece, cell);
    } else if (piece.ExchangeShine()) {
      Catch(piece, {});
    }
  }

  void HitCover(EliminateItem& cover) {
    const Worth worth = react.flights.Appraise(cover);
    if (!cover.ExchangeDestroy(worth.Counts(), reactionIndex)) return;
    if (react.flights.BookNow(cover, worth)) react.hits.ShowDestroyParticle(cover);
    run.PlaySound(cover.GetOriginItemType(), -1);
    cover.GetContainGrid()->ShowGridEffect();
  }

  void Catch(EliminateItem& piece, FlyList flights) {
    piece.PlayExchangeShineHitAnimation();
    engine::Object* glow = run.effects.IsLow() ? nullptr : &run.effects.GetEffect(PARTICLE_EXCHANGE_HIT, true);
    if (glow) glow->SetWorld(piece.Position());
    caught.push_back({piece, glow, std::move(flights)});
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
    cell.ReplaceItem(&special, true, false, true);
    special.ExchangeShine();
    Catch(special, std::move(flights));
    if (existGrass) cell.SpreadGrass();
  }

  // Takes the piece away, and whatever comes out of it into its place. Their flights are for later.
  FlyList ExchangeDestroyItem(EliminateItem& piece, const EliminateGrid& cell) {
    FlyList flights;
    for (EliminateItem* item = &piece; !IsGone(item); item = cell.GetItemInLayer(piece.GetItemLayer())) {
      const Worth worth = react.flights.Appraise(*item);
      item->ForceDestroy(reactionIndex, -1);
      react.flights.Book(*item, worth, flights, Config::exchangeBallTargetFlyDelay);
    }
    return flights;
  }

  void ClearCaught() {
    FlyList flyList;
    std::array<std::vector<EliminateGrid*>, 2> cleared;
    for (const Caught& one : caught) {
      if (one.glow) run.effects.ReleaseEffect(*one.glow);
      if (!one.piece) continue;
      EliminateGrid& cell = *one.piece->GetContainGrid();
      const Type colour = one.piece->GetItemType();
      if (Clear(*one.piece, cell, flyList)) cleared[colour == colours[0] ? 0 : 1].push_back(&cell);
      if (IsDerizItemType(colour) && !run.effects.IsLow()) {
        run.effects.ShowBaseParticle(kBurstEffects[ToInt(colour) - ToInt(Type::Deriz1)], cell.Position());
      }
    }
    react.flights.TargetFlyReaction(flyList);
    for (const int entry : {0, 1}) {
      if (cleared[entry].empty()) continue;
      react.synthesis.DestroyInfluenceItems(cleared[entry], kind, Config::itemDestroyLockGridFall, colours[entry]);
      run.effects.ShowCountPop(colours[entry], static_cast<int>(cleared[entry].size()), home.Position());
    }
  }

  bool Clear(EliminateItem& piece, EliminateGrid& cell, FlyList& flyList) {
    piece.ExchangeShineOver();
    const Worth worth = react.flights.Appraise(piece);
    if (!piece.ExchangeDestroy(worth.Counts(), reactionIndex)) return false;
    if (react.flights.Book(piece, worth, flyList)) react.hits.ShowDestroyParticle(piece);
    react.hits.PassHitOn(piece, false, reactionIndex);
    run.Page().OnGridDestroy(cell.hIndex, cell.wIndex);
    if (existGrass) cell.SpreadGrass();
    cell.ShowGridEffect();
    cell.FallLockCountDown(Config::itemDestroyLockGridFall);
    piece.SetPop(true);
    return true;
  }

  engine::Routine FireCaught() {
    const float gap = kind == bombBall ? Config::exchangeBallBombTriggerGap : kFiringGap;
    const int secondIndex = react.ReactionCount();
    if (kind == bombBall) run.shake.ShakeScreen(ScreenShakeArea::BombExchangeReaction);
    for (const int entry : {0, 1}) run.effects.ShowCountPop(colours[entry], pickCounts[entry], home.Position());

    std::vector<engine::Handle> firings;
    for (const Caught& one : caught) {
      if (one.piece) firings.push_back(FireSpecial(*one.piece, secondIndex));
      if (one.glow) run.effects.ReleaseEffect(*one.glow);
      react.flights.FlyOn(one.flights);
      if (&one != &caught.back()) co_await engine::Seconds(gap);
    }
    for (auto steps = engine::StepsFor(kLongestWait); steps > 0; --steps) {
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
  const std::array<Type, 2> colours;  // the second only in super mode
  EliminateGrid& home;
  const int reactionIndex;
  bool existGrass = false;

  Grid<bool> isExchangeShoot;  // no cell is picked twice
  std::array<int, 2> pickCounts{};
  std::vector<engine::Handle> beams;
  std::vector<Caught> caught;
  ChargePop chargePop;
  engine::Routines routines;
};

}  // namespace

engine::Hold ReserveColours(LevelRun& run, const EliminateReactInfo& info) {
  const auto mark = [&rules = run.rules, colours = info.exchangeTypes](bool taken) {
    for (const EliminateItemType colour : colours) rules.SetDerizTypeExchangeState(colour, taken);
  };
  mark(true);
  return engine::Hold([mark] { mark(false); });
}

engine::Routine ExchangeBallReaction(LevelRun& run, EliminateReactInfo info, std::function<void()> onShineComplete) {
  const engine::Hold colours = ReserveColours(run, info);
  ColourBall ball(run, info);
  co_await ball.Fire(*info.propItem, std::move(onShineComplete));
}

}  // namespace deriz
