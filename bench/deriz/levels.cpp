// Whole levels, headless, played by the hint. `realTime` is how many times faster than real time they run.
//
// Where the time goes (perf record --call-graph dwarf build/benchmarks --benchmark_filter=BusyLevel, then perf report
// --no-inline): a fifth each into looking for pieces that can fall and into routines, a sixth into clips, a tenth each
// into the turn loop's tests and into making pieces and effects, 6 % into finding what lies under the finger. No single
// function takes more than 5 %.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "bench/deriz/crowd_of_objects.h"
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/tools/simple_player.h"
#include "engine/host/headless.h"

namespace deriz {
namespace {

std::string FullBoard(std::string drawing, std::string_view tail = "") {
  drawing += "\npage\n";
  for (int row = 0; row < MAX_GRID_HEIGHT; ++row) drawing += "? ? ? ? ? ? ? ? ?\n";
  return ToCoverString(CompileDrawnLevel(drawing.append(tail)).cover);
}

struct Table {
  explicit Table(std::string level) {
    game.InitialEliminate(nullptr);
    game.SetLoadLevelABData([level](const std::string&) { return level; });
  }

  // The player moves in the very step in which the board comes to rest, so the board is nearly always in motion.
  void PlayOneLevel() {
    game.Show(1, 1, LevelDifficulty::Normal);
    LevelRun& run = *game.GetManager().Run();
    while (!run.outcome.HasEnded()) {
      if (const auto move = run.loop.IsAtRest() ? HintedMove(run) : std::nullopt) {
        Touch(run, *move);
        device.Step(kStepsPerTouch);
      }
      device.Step();
    }
    game.Close();
    device.Step();
  }

  engine::Headless device;
  Eliminate game{device.scene, 1};
};

void BusyLevel(benchmark::State& state, const char* about, std::string_view tail = "") {
  Table table(FullBoard(about, tail));
  for (auto _ : state) table.PlayOneLevel();
  const engine::Clock& clock = table.device.scene.clock;
  state.counters["realTime"] = {clock.Stepped(), benchmark::Counter::kIsRate};
  state.counters["steps"] = {static_cast<double>(clock.Steps()), benchmark::Counter::kIsRate};
  state.counters["levels"] = {static_cast<double>(state.iterations()), benchmark::Counter::kIsRate};
}
BENCHMARK_CAPTURE(BusyLevel, FiveColours, "moves 25  goals Deriz1 80, Deriz2 80")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(BusyLevel, FourColours, "moves 25  goals Deriz1 300, Deriz2 300  colours 1 2 3 4")
    ->Unit(benchmark::kMillisecond);

void BusyLevelWithObjects(benchmark::State& state) {
  BusyLevel(state, "moves 25  goals Deriz1 300, Deriz2 300  colours 1 2 3 4", kCrowdOfObjects);
}
BENCHMARK(BusyLevelWithObjects)->Unit(benchmark::kMillisecond);

void OpenAndCloseALevel(benchmark::State& state) {
  Table table(FullBoard("goals Deriz1 80"));
  for (auto _ : state) {
    table.game.Retry(1, 1, LevelDifficulty::Normal);
    table.device.Step();
  }
}
BENCHMARK(OpenAndCloseALevel)->Unit(benchmark::kMillisecond);

// The first hundred levels fill the caches.
void MemoryOverAThousandLevels(benchmark::State& state) {
  Table table(FullBoard("moves 6  goals Deriz1 12"));
  for (int level = 0; level < 100; ++level) table.PlayOneLevel();
  const auto before = static_cast<double>(mallinfo2().uordblks);
  for (auto _ : state) table.PlayOneLevel();
  state.counters["bytesInUse"] = before;
  state.counters["bytesGrown"] = static_cast<double>(mallinfo2().uordblks) - before;
}
BENCHMARK(MemoryOverAThousandLevels)->Iterations(1000)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace deriz
