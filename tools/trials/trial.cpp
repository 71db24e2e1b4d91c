#include "tools/trials/trial.h"

#include <stdexcept>

#include "deriz/eliminate.h"
#include "deriz/manager/level_run.h"
#include "deriz/tools/board_text.h"
#include "deriz/tools/simple_player.h"
#include "engine/core/format.h"

namespace tools {
namespace {

using namespace deriz;

constexpr int kMovesAfterLoss = 40;
constexpr int64_t kLongestTurn = engine::StepsFor(300);

class Attempt {
 public:
  Attempt(engine::Headless& headless, uint64_t seed, Trial& trial)
      : headless(headless), game(headless.scene, seed), trial(trial) {
    game.InitialEliminate(nullptr);
    game.AddGameWinnedEvent([&trial](int coins) { trial.coins = coins; });
    game.AddRefreshTooManyEvent([this](int) { isDead = true; });
  }

  void Play(int level) {
    if (game.Show(level, 1, LevelDifficulty::NotSet) != LoadingState::OK) throw std::runtime_error("it doesn't load");
    const int moves = Run().moves.Left();
    trial.won = PlayOut();
    if (trial.won) {
      trial.movesLeft = moves - game.GetInteractionUsedCount();
      trial.score = game.Score().score;
      trial.stars = game.Score().star;
    } else {
      game.AddSteps(kMovesAfterLoss, true);
    }
    if (trial.won || PlayOut()) trial.movesNeeded = game.GetInteractionUsedCount();
  }

 private:
  LevelRun& Run() const { return *game.GetManager().Run(); }

  // True for a win.
  bool PlayOut() {
    for (Settle(); !Run().outcome.HasEnded();) {
      const std::optional<Move> move = HintedMove(Run());
      if (!move) Fail("the board has no move");
      const auto before = Progress();
      Touch(Run(), *move);
      Settle();
      if (Progress() == before) Fail("the board refuses the hinted move");
    }
    return Run().outcome.IsInWinState();
  }

  std::pair<int, int> Progress() const { return {Run().moves.Used(), Run().tutorial.WaveIndex()}; }

  void Settle() {
    headless.Step(kStepsOfATouch);
    for (int64_t steps = 0; !IsSettled(Run()); ++steps) {
      if (isDead) Fail("no shuffle finds a move");
      if (steps == kLongestTurn) Fail("the board doesn't come to rest");
      headless.Step();
    }
  }

  [[noreturn]] void Fail(std::string_view why) const {
    const std::string board = engine::Join(BoardText(Run().Page()), "\n");
    throw std::runtime_error(engine::Format("{0} after {1} moves:\n{2}", why, Run().moves.Used(), board));
  }

  engine::Headless& headless;
  Eliminate game;
  Trial& trial;
  bool isDead = false;
};

}  // namespace

Trial PlayTrial(engine::Headless& headless, int level, uint64_t seed) {
  Trial trial;
  const auto note = [&](std::string_view fault) {
    trial.faults.push_back(engine::Format("level {0}, seed {1}: {2}", level, seed, fault));
  };
  const engine::Hold listening = headless.scene.log.written.On([&](engine::LogLevel weight, std::string_view text) {
    if (weight == engine::LogLevel::Error) note(text);
  });
  try {
    Attempt(headless, seed, trial).Play(level);
  } catch (const std::exception& error) {
    note(error.what());
  }
  return trial;
}

}  // namespace tools
