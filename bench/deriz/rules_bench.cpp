// The searches of the rules, and the steps of a board on which much falls at once.
#include <benchmark/benchmark.h>

#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/board/pages/page.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"
#include "deriz/tools/simple_player.h"
#include "engine/host/headless.h"

namespace deriz {
namespace {

std::string FullBoardText() {
  std::string drawing = "goals Deriz1 100000\n";
  for (int h = 0; h < MAX_GRID_HEIGHT; ++h) drawing += "? ? ? ? ? ? ? ? ?\n";
  return ToCoverString(CompileDrawnLevel(drawing).cover);
}

struct FullBoard : engine::Headless {
  FullBoard() {
    game.InitialEliminate(nullptr);
    game.SetLoadLevelABData([](const std::string&) { return FullBoardText(); });
    game.Show(1, 1, LevelDifficulty::Normal);
    while (!IsSettled(Run())) Step();
  }
  LevelRun& Run() const { return *game.GetManager().Run(); }

  Eliminate game{scene, 1};
};

void ScanForMatches(benchmark::State& state) {
  FullBoard board;
  for (auto _ : state) benchmark::DoNotOptimize(board.Run().rules.DerizSynthetic(/*forbidEmptyAndFalling=*/false));
}

void FindAHint(benchmark::State& state) {
  FullBoard board;
  for (auto _ : state) benchmark::DoNotOptimize(board.Run().rules.FindMostHint());
}

void AimAMissileWithABomb(benchmark::State& state) {
  FullBoard board;
  int score = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(
        board.Run().rules.FindMostDestroyGrid(/*ignoreUnderGrass=*/false, score, EliminateItemType::Bomb));
  }
}

void CheckForFalls(benchmark::State& state) {
  FullBoard board;
  for (auto _ : state) {
    board.Run().loop.CheckFall(/*isLast=*/false);
    board.Run().mover.CheckFalling();
  }
}

void StepOfARestingBoard(benchmark::State& state) {
  FullBoard board;
  for (auto _ : state) board.Step();
}

// Whenever the board rests, three pieces of its lowest row are destroyed: their columns fall, cascades follow and goals
// fly.
void StepOfABusyBoard(benchmark::State& state) {
  FullBoard board;
  int column = 0;
  for (auto _ : state) {
    for (int gone = IsSettled(board.Run()) ? 0 : 3; gone < 3; ++gone) {
      board.Run().Page().GetGrids()(0, column++ % MAX_GRID_WIDTH)->GetDerizItem()->ForceDestroy(-1, -1);
    }
    board.Step();
  }
}

void ReadALevelText(benchmark::State& state) {
  const std::string text = FullBoardText();
  for (auto _ : state) benchmark::DoNotOptimize(ToCoverData(text));
}

BENCHMARK(ScanForMatches)->Unit(benchmark::kMicrosecond);
BENCHMARK(FindAHint)->Unit(benchmark::kMicrosecond);
BENCHMARK(AimAMissileWithABomb)->Unit(benchmark::kMicrosecond);
BENCHMARK(CheckForFalls)->Unit(benchmark::kMicrosecond);
BENCHMARK(StepOfARestingBoard)->Unit(benchmark::kMicrosecond);
BENCHMARK(StepOfABusyBoard)->Unit(benchmark::kMicrosecond);
BENCHMARK(ReadALevelText)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace deriz
