#include "deriz/manager/boosters.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/interaction.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/pages.h"
#include "deriz/presentation/particle.h"
#include "deriz/reactions/almost_win.h"
#include "deriz/reactions/booster_hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/shuffle.h"
#include "deriz/rules/rule.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

constexpr double hammerAnimateHitDelay = 0.5;
constexpr double hammerAnimateTotalTime = 0.9;
constexpr double kDiceRollTime = 1.8;
constexpr int kDiceBounces = 9;
constexpr std::string_view kDice[] = {"first", "second"};  // the two dice of the effect, which hit the board in turn
constexpr float kTremorDelay = 0.02f;                      // for each unit of distance
constexpr int kMaxMovesForPrompt = 3;

constexpr EliminateSoundType kSounds[] = {EliminateSoundType::UIProp1, EliminateSoundType::UIProp2,
                                          EliminateSoundType::UIProp3, EliminateSoundType::UIProp4};

bool IsBooster(PropType propType) { return propType >= PropType::Hammer && propType <= PropType::Shuffle; }

// The shuffle is never suggested.
PropType PromptFor(std::optional<UIPropType> finisher) {
  if (finisher == UIPropType::Hammer) return PropType::Hammer;
  if (finisher == UIPropType::Horizon) return PropType::Horizon;
  if (finisher == UIPropType::Vertical) return PropType::Vertical;
  return PropType::None;
}

}  // namespace

std::string PropFreeTimeText(int totalSeconds) {
  const int minutes = totalSeconds / 60, hours = minutes / 60, days = hours / 24;
  const auto two = [](int value) { return engine::ToPadded(value, 2); };
  if (days > 0) return two(days) + "d " + two(hours % 24) + "h";
  if (hours > 0) return two(hours) + "h " + two(minutes % 60) + "m";
  return two(minutes) + ":" + two(totalSeconds % 60);
}

Boosters::Boosters(LevelRun& run) : run(run), routines(run.scene) {}

bool Boosters::IsPropReacting() const { return run.loop.boosterAtWork.Peek(); }

void Boosters::Update() {
  for (const PropType propType : kBoosterTypes) {
    double& seconds = At(propType).freeSeconds;
    if (seconds <= 0) continue;

    const int before = static_cast<int>(seconds);
    seconds -= engine::kStepSeconds;
    if (seconds < engine::kNoTime) {
      seconds = -1;
      DropSelection();
    } else if (static_cast<int>(seconds) < before) {
      freeTimeFell.Raise(propType, static_cast<int>(seconds));
    }
  }
}

void Boosters::SetUIPropUsable(bool hammer, bool horizon, bool vertical, bool shuffle) {
  At(PropType::Hammer).enabled = hammer;
  At(PropType::Horizon).enabled = horizon;
  At(PropType::Vertical).enabled = vertical;
  At(PropType::Shuffle).enabled = shuffle;
  changed.Raise();
}

void Boosters::ChangePropCount(PropType propType, int count, int freeSeconds) {
  if (!IsBooster(propType)) return;
  At(propType).count = count;
  At(propType).freeSeconds = freeSeconds == 0 ? -1 : freeSeconds;
  changed.Raise();
}

Boosters::Badge Boosters::BadgeOf(PropType propType) const {
  const Booster& booster = Of(propType);
  if (run.tutorial.ExistUIProp(propType)) return Badge::Tutorial;
  if (!booster.enabled) return Badge::Locked;
  if (booster.freeSeconds > 0) return Badge::FreeTime;
  return booster.count >= 1 ? Badge::Count : Badge::Buy;
}

void Boosters::OnButtonClicked(PropType propType) {
  if (IsPropReacting() || run.reactions.IsRefreshing() || !run.loop.IsLastStateIdle()) return;
  if (!MayChoose(propType)) return DropSelection();

  run.PlaySound(EliminateSoundType::ButtonClicked);
  if (!run.tutorial.IsInteractUIProp(propType) || run.outcome.IsWin() || run.outcome.IsLose()) return;

  const bool inLesson = run.tutorial.ShouldTutoral();
  if (Of(propType).freeSeconds < 1 && Of(propType).count < 1 && !inLesson) {
    BuyProp(propType);
    run.interaction.ClearInteractInfo();
    return ClearFunctionButtonState();
  }

  selected = selected == propType ? PropType::None : propType;
  masked = inLesson ? PropType::None : selected;
  if (IsUIPropSelected()) {
    prompted = PropType::None;
    chosen.Raise(propType);
  }
  if (inLesson) run.ShowTutoral(/*advance=*/true);
  run.interaction.ClearInteractInfo();
  changed.Raise();
}

// A lesson lends even a booster that is still locked, since it allows nothing else until that has been used.
bool Boosters::MayChoose(PropType propType) const {
  return run.IsWholeInteractionEnabled() && !run.pages.IsPageMove() && !run.outcome.IsInWinState() &&
         BadgeOf(propType) != Badge::Locked;
}

void Boosters::OnOneGridClicked(EliminateGrid& clickedGrid) {
  const PropType propType = selected;
  if (IsPropReacting() || propType == PropType::None) return;
  if (propType == PropType::Hammer && !run.reactions.boosters.CanHammerHit(clickedGrid)) return clickedGrid.Clicked();

  const Price price = PriceOf(propType);
  run.PlaySound(kSounds[static_cast<int>(propType)], clickedGrid.Position());
  if (price == Price::Lesson) run.tutorial.HideTutoral();
  masked = PropType::None;

  if (propType == PropType::Hammer) {
    routines.Run(Hammer(clickedGrid, price));
  } else {
    routines.Run(propType == PropType::Shuffle ? Shuffle() : Line(clickedGrid, propType == PropType::Horizon));
    if (price == Price::Lesson) run.loop.TutoralAfterStable();
    UsedOneButtonProp(propType, price);
  }

  run.interaction.ClearInteractInfo();
  run.interactionIndex = clickedGrid.At();
  used.Raise(propType, clickedGrid);
  changed.Raise();
}

engine::Routine Boosters::Hammer(EliminateGrid& grid, Price price) {
  const Busy::Token atWork = run.loop.boosterAtWork.Hold();
  if (auto* hammer = run.effects.ShowBaseParticle(EliminateConstant::PARTICLE_UI_HAMMER, grid.Position())) {
    // It swings from the middle of the screen, where there is room.
    hammer->object.SetScale({grid.Position().x < 0 ? -1.0f : 1.0f, 1});
  }
  co_await engine::Seconds(hammerAnimateHitDelay);

  HammerButtonEvent(grid);
  run.shake.ShakeScreen(ScreenShakeArea::UI_Prop1);
  run.effects.ShowBaseParticle(EliminateConstant::PARTICLE_UI_HAMMER_HIT_LIGHT, grid.Position());
  co_await engine::Seconds(hammerAnimateTotalTime - hammerAnimateHitDelay);

  if (price == Price::Lesson) run.ShowTutoral(/*advance=*/true);
  UsedOneButtonProp(PropType::Hammer, price);
  ClearFunctionButtonState();
}

void Boosters::HammerButtonEvent(EliminateGrid& grid) {
  run.reactions.boosters.HammerReaction(grid);
  run.loop.CheckHint();
}

engine::Routine Boosters::Line(EliminateGrid& grid, bool isHorizon) {
  const Busy::Token atWork = run.loop.boosterAtWork.Hold();
  run.shake.ShakeScreen(isHorizon ? ScreenShakeArea::UI_Prop2 : ScreenShakeArea::UI_Prop3);
  ClearFunctionButtonState();
  co_await run.reactions.boosters.UILineReaction(grid, isHorizon);
  run.loop.CheckHint();
}

engine::Routine Boosters::Shuffle() {
  const Busy::Token atWork = run.loop.boosterAtWork.Hold();
  const engine::Ref<EliminateParticle> dice =
      run.effects.ShowBaseParticle(EliminateConstant::PARTICLE_UI_DICE_MOVE, {});
  for (int bounce = 0; bounce < kDiceBounces; ++bounce) {
    co_await engine::Seconds(kDiceRollTime / kDiceBounces);
    const engine::Object* die = dice ? dice->object.Find(kDice[bounce % 2]) : nullptr;
    if (die) TrembleUnder(die->World());
  }
  // A shuffle is planned for the pieces where they are, so it has to wait until they rest.
  while (run.loop.IsActive() || run.pages.IsPageMove()) co_await engine::NextStep{};

  run.shake.ShakeScreen(ScreenShakeArea::UI_Prop4);
  ShuffleButtonEvent();
  ClearFunctionButtonState();
}

// The pieces jump away from a die, the nearest ones first.
void Boosters::TrembleUnder(engine::Vec3 die) const {
  for (EliminateGrid* grid : run.Page().AllGrids()) {
    const float distance = engine::Distance(grid->Position().XY(), die.XY());
    grid->Wave(engine::Vec3(die.XY()), 1 / (1 + distance), distance * kTremorDelay);
  }
}

void Boosters::ShuffleButtonEvent() {
  std::vector<EliminateRefreshInfo> shuffle;
  if (run.outcome.IsInWinState() || !run.rules.UIRefreshGrids(shuffle)) return;
  run.reactions.shuffle.RefreshGrids(std::move(shuffle));
  run.PlaySound(EliminateSoundType::Refresh);
}

Boosters::Price Boosters::PriceOf(PropType propType) const {
  if (run.tutorial.ShouldTutoral()) return Price::Lesson;
  return Of(propType).freeSeconds > 0 ? Price::FreeTime : Price::One;
}

void Boosters::BuyProp(PropType propType) { run.host.TellAboutLevel(run.host.OnBuyProp, propType); }

void Boosters::UsedOneButtonProp(PropType propType, Price price) {
  if (price == Price::Lesson) return;
  if (price == Price::One && Of(propType).count > 0) --At(propType).count;
  run.host.Tell(run.host.OnPropUsed, propType);
}

// A lesson allows nothing but the use of its booster, so that stays chosen.
void Boosters::DropSelection() {
  if (!run.tutorial.ShouldTutoral()) selected = masked = PropType::None;
  changed.Raise();
}

void Boosters::ClearFunctionButtonState() {
  selected = masked = PropType::None;
  changed.Raise();
}

void Boosters::CheckUIPropPromptState() {
  PropType finisher = PropType::None;
  const int moves = run.moves.Left();
  if (moves >= 1 && moves <= kMaxMovesForPrompt && !IsUIPropSelected() && !run.outcome.IsInWinState()) {
    finisher = PromptFor(ExistSomeReactionClearAllTarget(run, /*isUIPropJudge=*/true));
  }
  if (finisher != PropType::None && !Of(finisher).enabled) finisher = PropType::None;
  if (std::exchange(prompted, finisher) != finisher) changed.Raise();
}

}  // namespace deriz
