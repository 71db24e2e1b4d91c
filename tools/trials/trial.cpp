#include "tools/trials/trial.h"

#include <algorithm>
#include <stdexcept>

#include "deriz/eliminate.h"
#include "deriz/manager/level_run.h"
#include "deriz/tools/board_text.h"
#include "deriz/tools/simple_player.h"
#include "devtools/autoplayer/ai_matching.h"
#include "devtools/autoplayer/helper.h"
#include "engine/core/format.h"

namespace tools {
namespace {

using namespace deriz;
using autoplayer::AIMatching;

constexpr int kMovesAfterLoss = 40;
constexpr int kMostBoughtMoves = 200;
constexpr double kTimeToBuy = 0.5;
constexpr int64_t kLongestTurn = engine::StepsFor(300);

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
  }

  LevelRun& Run() const { return *game.GetManager().Run(); }

  // Calls `act` between the steps until the level has ended. True for a win.
  template <class Act>
  bool PlayOut(const SimplePlayer& hints, Act act) {
    headless.Step(kStepsOfATouch);
    for (int64_t turnLength = 0; !Run().outcome.HasEnded(); ++turnLength) {
      if (isDead) Fail("no shuffle finds a move");
      if (turnLength == kLongestTurn) Fail("the board doesn't come to rest");
      if (Run().loop.IsAtRest() && HasHole(Run().Page())) Fail("a piece hangs over an empty cell");
      act();
      if (!hints.Trouble().empty()) Fail(hints.Trouble());

      const Progress before = ProgressOf(Run());
      headless.Step();
      if (ProgressOf(Run()) != before) turnLength = 0;
    }
    return Run().outcome.IsInWinState();
  }

  [[noreturn]] void Fail(std::string_view why) const {
    const std::string board = engine::Join(BoardText(Run().Page()), "\n");
    throw std::runtime_error(engine::Format("{0} after {1} moves:\n{2}", why, Run().moves.Used(), board));
  }

  Eliminate game;
  engine::Headless& headless;
  int coins = 0;

 private:
  bool isDead = false;
};

void Play(Attempt& attempt, Trial& trial) {
  Eliminate& game = attempt.game;
  SimplePlayer player;
  const auto playOut = [&] { return attempt.PlayOut(player, [&] { player.Update(attempt.Run()); }); };

  int moves = attempt.Run().moves.Left();
  trial.won = playOut();
  if (trial.won) {
    trial.movesLeft = attempt.Run().moves.LeftInPlay();
    trial.score = game.Score().score;
    trial.stars = game.Score().star;
    trial.coins = attempt.coins;
  } else {
    trial.missingPercent = 100 * game.GetCurrentTargetCount() / std::max(game.GetTargetTotalCount(), 1);
    game.AddSteps(kMovesAfterLoss, true);
    moves += kMovesAfterLoss;
  }
  // Moves that the board itself has given don't count.
  if (trial.won || playOut()) trial.movesNeeded = moves - attempt.Run().moves.LeftInPlay();
}

void Play(Attempt& attempt, AutoTrial& trial) {
  AIMatching player(attempt.game);
  autoplayer::Helper helper(player);
  player.UIToggleChange();

  trial.budget = attempt.Run().moves.Left();
  while (!attempt.PlayOut(helper.hints, [&] { helper.Update(); })) {
    if (player.Level_StepMax >= trial.budget + kMostBoughtMoves) attempt.Fail("the automatic player gives up");
    player.Level_StepMax += AIMatching::kMovesAfterLoss;
    attempt.headless.Wait(kTimeToBuy);
    attempt.game.ContinueAfterFailled(AIMatching::kMovesAfterLoss);
  }
  trial.movesUsed = player.Now_LevelUsedStep();
  trial.helped = helper.hints.MovesOutsideLessons();
}

template <class Result>
Result PlayNotingFaults(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy = {}) {
  Result trial;
  const auto note = [&](std::string_view fault) {
    trial.faults.push_back(engine::Format("level {0}, seed {1}: {2}", level, seed, fault));
  };
  const engine::Hold listening = headless.scene.log.written.On([&](engine::LogLevel weight, std::string_view text) {
    if (weight == engine::LogLevel::Error) note(text);
  });
  try {
    Attempt attempt(headless, level, seed, strategy);
    Play(attempt, trial);
  } catch (const std::exception& error) {
    note(error.what());
  }
  return trial;
}

}  // namespace

Trial PlayTrial(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy) {
  return PlayNotingFaults<Trial>(headless, level, seed, strategy);
}

AutoTrial PlayAutoTrial(engine::Headless& headless, int level, uint64_t seed) {
  return PlayNotingFaults<AutoTrial>(headless, level, seed);
}

}  // namespace tools
