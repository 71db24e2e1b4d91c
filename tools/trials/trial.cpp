#include "tools/trials/trial.h"

#include <algorithm>
#include <stdexcept>

#include "deriz/board/pages/page.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/tools/board_text.h"
#include "deriz/tools/simple_player.h"
#include "devtools/autoplayer/ai_matching.h"
#include "devtools/autoplayer/helper.h"
#include "engine/core/format.h"
#include "tools/trials/newcomer.h"

namespace tools {
namespace {

using namespace deriz;
using autoplayer::AIMatching;

constexpr int kMovesAfterLoss = 10;
constexpr int kMaxBoughtMoves = 200;
constexpr double kTimeToBuy = 0.5;
constexpr int64_t kMaxTurnSteps = engine::StepsFor(300);

// One level on show, whoever plays it.
class Attempt {
 public:
  Attempt(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy)
      : game(headless.scene, seed), headless(headless) {
    game.InitialEliminate(nullptr);
    game.EnableLog(false);
    game.AddGameWinnedEvent([this](int paid) { coins = paid; });
    game.AddRefreshTooManyEvent([this](int) { isDead = true; });
    if (game.Show(level, 1, LevelDifficulty::NotSet) != LoadingState::OK) throw std::runtime_error("it doesn't load");
    game.SetDynamicStrategy(strategy.type, strategy.gear);
    game.SetDynamicStrategyPropNumber(strategy.set);
    granted = Run().moves.Left();
  }

  LevelRun& Run() const { return *game.GetManager().Run(); }

  // Calls `act` between the steps until the level has ended. True for a win.
  template <class Act>
  bool PlayOut(const SimplePlayer& hints, Act act) {
    headless.Step(kStepsPerTouch);
    for (int64_t turnLength = 0; !Run().outcome.HasEnded(); ++turnLength) {
      if (isDead) Fail("no shuffle finds a move");
      if (turnLength == kMaxTurnSteps) Fail("the board doesn't come to rest");
      if (Run().loop.IsAtRest() && HasHole(Run().Page())) Fail("a piece hangs over an empty cell");
      act();
      if (!hints.Trouble().empty()) Fail(hints.Trouble());

      const Progress before = ProgressOf(Run());
      headless.Step();
      if (ProgressOf(Run()) != before) turnLength = 0;
      maxSpent = std::max(maxSpent, granted - Run().moves.LeftInPlay());
    }
    return Run().outcome.IsInWinState();
  }

  [[noreturn]] void Fail(std::string_view why) const {
    const std::string board = engine::Join(BoardText(Run().Page()), "\n");
    throw std::runtime_error(engine::Format("{0} after {1} moves:\n{2}", why, Run().moves.Used(), board));
  }

  std::string OpenGoals() const {
    std::vector<std::string> open;
    for (const Targets::Slot& goal : Run().targets.Slots()) {
      if (!goal.done) open.push_back(engine::Format("{0} {1}", ItemTypeName(goal.iconType), goal.targetCountDown));
    }
    return engine::Join(open, ", ");
  }

  // To be called when the level has ended for the first time.
  void NoteOutcome(Trial& trial) {
    trial.won = Run().outcome.IsInWinState();
    if (!trial.won) {
      trial.missingPercent = 100 * game.GetCurrentTargetCount() / std::max(game.GetTargetTotalCount(), 1);
      return;
    }
    trial.movesLeft = Run().moves.LeftInPlay();
    trial.score = game.Score().score;
    trial.coins = coins;
  }

  Eliminate game;
  engine::Headless& headless;
  int granted = 0;   // the budget and what was added after a loss
  int maxSpent = 0;  // the most spent at any moment: a clock gives moves back, but only to those who get that far

 private:
  int coins = 0;
  bool isDead = false;
};

void PlaySimply(Attempt& attempt, Trial& trial, SimplePlayer player) {
  const auto playOut = [&] { return attempt.PlayOut(player, [&] { player.Update(attempt.Run()); }); };

  playOut();
  attempt.NoteOutcome(trial);
  if (!trial.won) {
    attempt.game.AddSteps(kMovesAfterLoss, /*silent=*/true);
    attempt.granted += kMovesAfterLoss;
  }
  if (trial.won || playOut()) trial.movesNeeded = attempt.maxSpent;
}

void PlayAutomatically(Attempt& attempt, Trial& trial) {
  AIMatching player(attempt.game);
  autoplayer::Helper helper(player);
  player.UIToggleChange();
  const auto playOut = [&] { return attempt.PlayOut(helper.hints, [&] { helper.Update(); }); };

  playOut();
  attempt.NoteOutcome(trial);
  for (bool won = trial.won; !won; won = playOut()) {
    if (attempt.granted >= trial.budget + kMaxBoughtMoves) {
      attempt.Fail(engine::Format("the automatic player gives up with {0} to go", attempt.OpenGoals()));
    }
    attempt.headless.Wait(kTimeToBuy);
    attempt.game.ContinueAfterFailled(AIMatching::kMovesAfterLoss);
    attempt.granted += AIMatching::kMovesAfterLoss;
    player.Level_StepMax += AIMatching::kMovesAfterLoss;
  }
  trial.movesNeeded = attempt.maxSpent;
  trial.movesUsed = player.Now_LevelUsedStep();
  trial.helped = helper.hints.MovesOutsideLessons();
}

template <class Play>
Trial PlayNotingFaults(Play play, engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy) {
  Trial trial;
  const auto note = [&](std::string_view fault) {
    trial.faults.push_back(engine::Format("level {0}, seed {1}: {2}", level, seed, fault));
  };
  const engine::Hold listening = headless.scene.log.written.On([&](engine::LogLevel logLevel, std::string_view text) {
    if (logLevel == engine::LogLevel::Error) note(text);
  });
  try {
    Attempt attempt(headless, level, seed, strategy);
    trial.budget = attempt.granted;
    play(attempt, trial);
  } catch (const std::exception& error) {
    note(error.what());
  }
  return trial;
}

}  // namespace

Trial PlayTrial(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy) {
  const auto play = [](Attempt& attempt, Trial& trial) { PlaySimply(attempt, trial, SimplePlayer()); };
  return PlayNotingFaults(play, headless, level, seed, strategy);
}

Trial PlayNewcomerTrial(engine::Headless& headless, int level, uint64_t seed) {
  Newcomer newcomer(seed);
  const auto play = [&](Attempt& attempt, Trial& trial) {
    PlaySimply(attempt, trial, SimplePlayer(0, [&](LevelRun& run) { return newcomer.Choose(run); }));
  };
  return PlayNotingFaults(play, headless, level, seed, {});
}

Trial PlayAutoTrial(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy) {
  return PlayNotingFaults(PlayAutomatically, headless, level, seed, strategy);
}

}  // namespace tools
