// Rehearsals with the shipped data for a player who is stuck.
#include <benchmark/benchmark.h>

#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/strategy/planner.h"
#include "deriz/tools/simple_player.h"
#include "engine/host/headless.h"

namespace deriz {
namespace {

struct StuckPlayer : engine::Headless {
  explicit StuckPlayer(const std::string& colours, const std::string& row) {
    std::string drawing = "moves 9999  goals Deriz1 100000  colours " + colours + "\npage\n";
    for (int h = 0; h < MAX_GRID_HEIGHT; ++h) drawing += row + "\n";
    game.InitialEliminate(nullptr);
    game.EnableLog(false);
    game.SetLoadLevelABData([text = ToCoverString(CompileDrawnLevel(drawing).cover)](const auto&) { return text; });
    game.Show(1, 1, LevelDifficulty::Normal);
    game.SetDynamicStrategyPropNumber(1);
  }
  LevelRun& Run() const { return *game.GetManager().Run(); }

  Eliminate game{scene, 1};
};

// Only the first rehearsal of a planned move is timed, which has the most to plan.
void RehearsalOfAMove(benchmark::State& state) {
  StuckPlayer player("1 2 3 4 5", "? ? ? ? ? ? ? ? ?");
  LevelRun& run = player.Run();
  for (auto _ : state) {
    state.PauseTiming();
    do {
      while (!IsSettled(run)) player.Step();
      const int used = run.moves.Used();
      Touch(run, *HintedMove(run));
      while (run.moves.Used() == used) player.Step();
    } while (!run.planner.IsEnabled());
    state.ResumeTiming();
    run.planner.Rehearsal();
  }
}
BENCHMARK(RehearsalOfAMove)->Iterations(500)->Unit(benchmark::kMillisecond);

// Rehearses on an empty page, as two colour balls leave it, with each of the prop segments.
void RehearsalOfAnEmptyPage(benchmark::State& state) {
  StuckPlayer player("1 2 3 4 5 6", "- - - - - - - - -");
  const auto data = player.scene.assets.Settings<EliminateDynamicStrategy>("e_dynamic");
  for (auto _ : state) {
    player.Run().planner.ResetInfor(&data.props.at(state.range(0)), /*isStart=*/false);
    player.Run().planner.Rehearsal();
  }
}
BENCHMARK(RehearsalOfAnEmptyPage)->DenseRange(0, 3)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace deriz
