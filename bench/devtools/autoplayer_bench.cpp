#include <benchmark/benchmark.h>

#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/board/pages/page.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "devtools/autoplayer/candidates.h"
#include "devtools/autoplayer/refresh.h"
#include "engine/system/files.h"
#include "tools/tables/level_sheets.h"
#include "tools/trials/trial.h"

namespace deriz::autoplayer {
namespace {

void SnapshotWithCandidates(benchmark::State& state) {
  std::string drawing = "goals UnderIce 9\npage\n? Bomb Horizon ? ObstacleTwo ? Missle ? ?\n";
  for (int row = 1; row < MAX_GRID_HEIGHT; ++row) drawing += "? ? ? ? ?+UnderIce1 ? ? ? ?\n";
  engine::Headless device;
  Eliminate game(device.scene, 1);
  game.InitialEliminate(nullptr);
  game.SetLoadLevelABData([&](const std::string&) { return ToCoverString(CompileDrawnLevel(drawing).cover); });
  game.Show(1, 1, LevelDifficulty::Normal);

  const LevelRun& run = *game.GetManager().Run();
  Snapshot board;
  size_t candidates = 0;
  for (auto _ : state) {
    board = Refreshed(board, run.Page(), ReadingsOf(run.moves.Shown(), run.targets), {});
    candidates = GetAllCombinations(board).size();
  }
  state.counters["candidates"] = static_cast<double>(candidates);
}
BENCHMARK(SnapshotWithCandidates)->Unit(benchmark::kMicrosecond);

// Plays every seventh level of the map, again and again.
void AutomaticPlays(benchmark::State& state) {
  const int levels = tools::CountLevels(engine::ProgramFolder() + "/assets");
  engine::Headless device;
  int play = 0;
  for (auto _ : state) {
    ++play;
    benchmark::DoNotOptimize(tools::PlayAutoTrial(device, play * 7 % levels + 1, play));
  }
  state.counters["plays"] = {static_cast<double>(play), benchmark::Counter::kIsRate};
}
BENCHMARK(AutomaticPlays)->Iterations(60)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace deriz::autoplayer
