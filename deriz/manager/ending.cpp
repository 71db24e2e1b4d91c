#include "deriz/manager/ending.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/interaction.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/player_moves.h"
#include "deriz/manager/strategy/planner.h"
#include "deriz/presentation/sound.h"
#include "deriz/reactions/bonus_props.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"
#include "deriz/words/move_config.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

constexpr double kBannerTime = 3;
constexpr double kLossDelay = 0.8;
constexpr int kMaxShuffles = 4;
constexpr float kStaggerForEachSpecial = 0.5f;
constexpr double kMaxUnseenRest = 300;

}  // namespace

int CoinsOf(const LevelRun& run) {
  if (!run.targets.ExistCoinTarget()) return 0;
  return run.targets.TargetCount(EliminateItemType::Coin, /*includePreCount=*/true) +
         run.reactions.bonusTime.PropCoveredCoinCount();
}

Ending::Ending(LevelRun& run) : run(run), outcome(run.outcome), routines(run.scene) {}

bool Ending::Decide(int refreshCount) {
  if (outcome.IsWin()) {
    Win();
    return true;
  }
  if (refreshCount > kMaxShuffles) run.host.TellAboutLevel(run.host.RefreshToMany, refreshCount);

  const bool wasLost = std::exchange(outcome.isLose, outcome.IsLose());
  if (outcome.isLose && !wasLost) {
    outcome.isLossReported = false;
    routines.Run(DelayCallLoseEvent(kLossDelay));
    outcome.lost.Raise();
    run.boosters.CheckUIPropPromptState();
  }
  return outcome.isLose;
}

// Moves that are added during the wait don't stop it; a win does.
engine::Routine Ending::DelayCallLoseEvent(double delay) {
  co_await engine::Seconds(delay);
  if (outcome.isWin) co_return;
  outcome.isLossReported = true;
  LogScore();
  run.host.TellAboutLevel(run.host.OnGameLosed, run.GetTargetCurrentInfo());
}

void Ending::Win() {
  outcome.isWin = true;
  winDelayBonusTime = engine::StepsFor(kBannerTime);
  winForbidInteractionCountDown = engine::StepsFor(EliminateMoveConfig::bonusTimeInteractionDelay);
  if (const auto coins = run.targets.SlotOf(EliminateItemType::Coin)) {
    run.bonus.Set(run.targets.Slots()[*coins].targetCountDown);
  }
  run.boosters.ClearFunctionButtonState();
  run.loop.SetComboCount(0);
  run.mover.HideHint();
  // A lucky cascade may meet the goals while the lesson has steps left.
  run.tutorial.SetTutoralEnable(false);
  run.tutorial.HideTutoral();
  outcome.won.Raise();

  // Variant 0 is a flourish and then music as long as bonus time; variant 1 is the flourish alone.
  run.PlaySound(EliminateSoundType::BonusTime, /*timeControl=*/true, /*index=*/run.settings.muteMusic ? 1 : 0);
  run.score.ResetCounter();
  run.score.CountBonusTimeStepScore(run.moves.Left());
  run.sounds.MuteBackground();
  run.host.TellAboutLevel(run.host.OnBonusTime);
  PlanBonusTime();
  run.boosters.CheckUIPropPromptState();
}

void Ending::PlanBonusTime() {
  run.planner.ResetInfor(nullptr, /*isStart=*/false);
  run.loop.RequestRehearsal();
}

void Ending::StepBonusTime() {
  if (outcome.isWinBonusTimeEnd) return;
  --winDelayBonusTime;
  SkipOnTap();
  if (!IsWinLooping()) EndBonusTime();
}

// The player skips the rest of the show, but still gets everything that it would have brought.
void Ending::SkipOnTap() {
  --winForbidInteractionCountDown;
  if (isSkipped || !run.settings.tapToContinueEnable || winForbidInteractionCountDown > 0) return;
  if (!run.interaction.WinInteraction()) return;
  isSkipped = true;
  run.SetMusicAndSound(/*shouldPlaySound=*/false, /*shouldPlayMusic=*/false);
  skipping = run.scene.stepEnding.On([this] { PlayRestUnseen(); });
}

// Runs all remaining steps before anything is drawn, while the clock stands still. They begin where a step ends, with
// nothing else half done. The host may close the level within them.
void Ending::PlayRestUnseen() {
  const auto isOver = std::make_shared<bool>(false);
  skipping = engine::Hold([isOver] { *isOver = true; });
  engine::Scene& scene = run.scene;
  for (int64_t step = engine::StepsFor(kMaxUnseenRest); step > 0 && !*isOver; --step) {
    scene.clock.Skip(-engine::kStepSeconds / scene.speed);
    scene.Step();
  }
  if (!*isOver) EndBonusTime();
}

bool Ending::IsWinLooping() {
  if (run.settings.isAutoMatchingModel) return false;
  if (run.reactions.IsRefreshing()) return true;
  if (run.reactions.IsWinPropReact() || winDelayBonusTime > 0 || run.loop.IsPageBusyWithNoFlyingInfo()) return true;

  if (const auto matches = run.rules.DerizSynthetic(/*forbidEmptyAndFalling=*/false); !matches.empty()) {
    run.player.SyntheticReactions(matches, /*isAutoFall=*/true);
    run.loop.PlayComboSound();
    run.loop.SetComboCount(run.loop.ComboCount() + 1);
    return true;
  }
  if (SpendSpareMoves() || FireSpecials()) return true;
  if (run.loop.IsPageBusy() || run.mover.IsSomethingFalling(/*shouldReset=*/true) || run.loop.IsGridsFallLocked())
    return true;

  // Drops the moves that are left: there is no cell for them, and nothing will free one.
  if (run.moves.Left() > 0) run.moves.DropRest();
  return false;
}

bool Ending::SpendSpareMoves() {
  if (run.moves.Left() <= 0) return false;
  run.score.ResetCounter();
  return run.reactions.bonusTime.SetInteractionToProps(run.rules.GetCanGenerateGrids()) > 0;
}

bool Ending::FireSpecials() {
  std::vector<EliminateReactInfo> firings;
  for (const EliminateGrid* grid : run.Page().AllGrids()) {
    EliminateReactInfo react = run.rules.Combine(grid->GetDerizItem(), nullptr);
    if (react.reactType != EliminateReactType::none) firings.push_back(std::move(react));
  }
  if (firings.empty()) return false;

  const float stagger = kStaggerForEachSpecial * static_cast<float>(firings.size());
  run.reactions.firing.PropReactions(firings, stagger, [this] { PlanBonusTime(); });
  return true;
}

void Ending::EndBonusTime() {
  const int coins = CoinsOf(run);
  outcome.isWinBonusTimeEnd = true;
  skipping.End();
  run.targets.Freeze();
  if (run.targets.ExistCoinTarget()) run.bonus.Set(coins);
  run.AddCurrentRoundDynamicStrategyPropExecuteInfor();
  LogScore();
  run.SetMusicAndSound(/*shouldPlaySound=*/false, /*shouldPlayMusic=*/false);
  outcome.bonusEnded.Raise();
  run.host.TellAboutLevel(run.host.OnGameWinned, coins);
}

void Ending::LogScore() const {
  if (!run.settings.enableLog) return;
  const ScoreInfo score = run.score.Score();
  run.scene.log.Info(engine::Format("<color=orange>星星分数</color> [{0} 星] [分数 {1}]", score.star, score.score));
}

}  // namespace deriz
