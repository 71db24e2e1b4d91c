#include "tests/deriz/rules/still_board.h"

namespace deriz {

StillBoard::StillBoard(const std::string& drawing, uint64_t seed) : MatchGame(seed), run(Open(drawing)) {}

LevelRun& StillBoard::Open(const std::string& drawing) {
  Show({drawing});
  for (const auto& driver : game.GetManager().root.Components()) driver->enabled = false;
  return Run();
}

void StillBoard::StepFalls() {
  scene.Post([this] { run.mover.CheckFalling(); });
  Step();
}

void StillBoard::LetFall() {
  constexpr int kQuietSteps = 4;
  run.loop.CheckFall(false);
  for (int quiet = 0, steps = 0; quiet < kQuietSteps; ++steps) {
    if (steps > engine::StepsFor(60)) throw std::runtime_error("The board never comes to rest");
    StepFalls();
    quiet = run.mover.IsSomethingFalling(true) ? 0 : quiet + 1;
  }
}

void StillBoard::Rehearse() { game.GetManager().LateUpdate(); }

}  // namespace deriz
