#include "deriz/manager/outcome.h"

#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

constexpr double kBannerTime = 3;
constexpr double kLossDelay = 0.8;
constexpr int kMostShuffles = 4;
constexpr float kStaggerForEachSpecial = 0.5f;
constexpr int kMostLuckyCoins = 4;

}  // namespace

Outcome::Outcome(LevelRun& run) : run(run), routines(run.scene) {}

bool Outcome::IsWin() const { return isWin || run.targets.IsWinned(false); }
bool Outcome::IsLose() const { return !IsWin() && run.targets.IsLosed(); }

GameState Outcome::State() const {
  if (isWin) return GameState::WIN;
  return isLose && IsLose() ? GameState::LOSE : GameState::PLAYING;
}

bool Outcome::HasEnded() const { return isWinBonusTimeEnd || (State() == GameState::LOSE && isLossReported); }

bool Outcome::Decide(int refreshCount) {
  if (IsWin()) {
    Win();
    return true;
  }
  if (refreshCount > kMostShuffles) run.host.TellAboutLevel(run.host.RefreshToMany, refreshCount);

  const bool wasLost = std::exchange(isLose, IsLose());
  if (isLose && !wasLost) {
    isLossReported = false;
    routines.Run(DelayCallLoseEvent(kLossDelay));
    run.boosters.CheckUIPropPromptState();
  }
  return isLose;
}

// Moves that are added during the wait don't stop it; a win does.
engine::Routine Outcome::DelayCallLoseEvent(double delay) {
  co_await engine::Seconds(delay);
  if (isWin) co_return;
  isLossReported = true;
  LogScore();
  run.host.TellAboutLevel(run.host.OnGameLosed, run.GetTargetCurrentInfo());
}

void Outcome::Win() {
  isWin = true;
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
  won.Raise();

  // A flourish and then music as long as bonus time, or the flourish alone.
  run.PlaySound(EliminateSoundType::BonusTime, /*timeControl=*/true, /*index=*/run.settings.muteMusic ? 1 : 0);
  run.score.ResetCounter();
  run.score.CountBonusTimeStepScore(run.moves.Left());
  run.manager.sounds.MuteBackground();
  run.host.TellAboutLevel(run.host.OnBonusTime);
  PlanBonusTime();
  run.boosters.CheckUIPropPromptState();
}

void Outcome::PlanBonusTime() {
  run.planner.ResetInfor(nullptr, /*isStart=*/false);
  run.loop.RequestRehearsal();
}

void Outcome::StepBonusTime() {
  if (isWinBonusTimeEnd) return;
  --winDelayBonusTime;
  --winForbidInteractionCountDown;
  if (!IsWinLooping()) EndBonusTime();
}

bool Outcome::IsWinLooping() {
  if (run.settings.isAutoMatchingModel) return false;
  if (run.reactions.IsRefreshing()) return true;
  if (SkipOnTap()) return false;
  if (run.reactions.IsWinPropReact() || winDelayBonusTime > 0 || run.loop.IsPageBusyWithNoFlyingInfo()) return true;

  if (const auto matches = run.rules.DerizSynthetic(false); !matches.empty()) {
    run.player.SyntheticReactions(matches, true);
    run.loop.PlayComboSound();
    run.loop.SetComboCount(run.loop.ComboCount() + 1);
    return true;
  }
  if (SpendSpareMoves() || FireSpecials()) return true;
  if (run.loop.IsPageBusy() || run.mover.IsSomethingFalling(true) || run.loop.IsGridsFallLocked()) return true;

  // Whatever moves are still left have no cell to go to, and nothing will free one.
  if (run.moves.Left() > 0) run.moves.DropRest();
  return false;
}

// The coins that the rest of bonus time would have brought are paid as a lump sum.
bool Outcome::SkipOnTap() {
  if (!run.settings.tapToContinueEnable || winForbidInteractionCountDown > 0 || !run.interaction.WinInteraction()) {
    return false;
  }
  run.bonus.Add(run.rules.CountGridsPropBonus());
  run.bonus.Add(run.moves.Left());
  run.bonus.Add(run.random.Whole(0, kMostLuckyCoins + 1));
  return true;
}

bool Outcome::SpendSpareMoves() {
  if (run.moves.Left() <= 0) return false;
  run.score.ResetCounter();
  return run.reactions.bonusTime.SetInteractionToProps(run.rules.GetCanGenerateGrids()) > 0;
}

bool Outcome::FireSpecials() {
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

void Outcome::EndBonusTime() {
  const int coins = run.targets.ExistCoinTarget() ? run.targets.TargetCount(EliminateItemType::Coin, true) +
                                                        run.reactions.bonusTime.PropCoveredCoinCount()
                                                  : 0;
  isWinBonusTimeEnd = true;
  run.targets.Freeze();
  run.AddCurrentRoundDynamicStrategyPropExecuteInfor();
  LogScore();
  run.manager.SetMusicAndSound(/*shouldPlaySound=*/false, /*shouldPlayMusic=*/false);
  bonusEnded.Raise();
  run.host.TellAboutLevel(run.host.OnGameWinned, coins);
}

void Outcome::LogScore() const {
  if (!run.settings.enableLog) return;
  const ScoreInfo score = run.score.Score();
  run.scene.log.Info(engine::Format("<color=orange>星星分数</color> [{0} 星] [分数 {1}]", score.star, score.score));
}

}  // namespace deriz
