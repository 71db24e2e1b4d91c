// A level as a player sees it, on the software renderer at 720 x 1280. Times are the wall clock's;
// LP_NUM_THREADS=4 holds Mesa to four cores.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "bench/deriz/crowd_of_objects.h"
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/display/level_display.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/played_level.h"
#include "deriz/tools/simple_player.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/host/headless.h"

namespace deriz {
namespace {

constexpr engine::Screen kPhone{720, 1280};

// A full board of four colours, on which one cascade follows another and which can't be won.
struct Phone {
  explicit Phone(engine::Renderer* renderer, std::string_view tail = "")
      : device({.screen = kPhone, .renderer = renderer}) {
    std::string drawing = "moves 999  goals Deriz1 99999, Deriz2 99999, Deriz3 99999  colours 1 2 3 4\npage\n";
    for (int row = 0; row < MAX_GRID_HEIGHT; ++row) drawing += "? ? ? ? ? ? ? ? ?\n";
    drawing += tail;
    game.InitialEliminate(nullptr);
    game.SetLoadLevelABData([level = ToCoverString(CompileDrawnLevel(drawing).cover)](auto&) { return level; });
    game.Show(1, 1, LevelDifficulty::Normal);
  }

  LevelRun& Run() const { return *game.GetManager().Run(); }

  void Frame() {
    device.Step();
    device.scene.Draw();
    glFinish();
  }

  engine::Headless device;
  Eliminate game{device.scene, 1};
};

void DrawALevel(benchmark::State& state, bool played) {
  engine::OffscreenRenderer renderer(kPhone.width, kPhone.height);
  Phone phone(&renderer);
  phone.device.Wait(2);
  phone.Frame();
  for (auto _ : state) {
    if (const auto move = played && phone.Run().loop.IsAtRest() ? HintedMove(phone.Run()) : std::nullopt) {
      Touch(phone.Run(), *move);
    }
    phone.Frame();
  }
  state.counters["pictures"] = {static_cast<double>(state.iterations()), benchmark::Counter::kIsRate};
}
BENCHMARK_CAPTURE(DrawALevel, AtRest, false)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawALevel, WithEffects, true)->Iterations(900)->UseRealTime()->Unit(benchmark::kMillisecond);

// From nothing to the level's first picture. This includes starting the renderer and reading every texture.
void OpenTheFirstLevel(benchmark::State& state) {
  for (auto _ : state) {
    engine::OffscreenRenderer renderer(kPhone.width, kPhone.height);
    Phone(&renderer).Frame();
  }
}
BENCHMARK(OpenTheFirstLevel)->UseRealTime()->Unit(benchmark::kMillisecond);

void OpenALaterLevel(benchmark::State& state) {
  engine::OffscreenRenderer renderer(kPhone.width, kPhone.height);
  Phone phone(&renderer);
  phone.Frame();
  for (auto _ : state) {
    phone.game.Retry(1, 1, LevelDifficulty::Normal);
    phone.Frame();
  }
}
BENCHMARK(OpenALaterLevel)->UseRealTime()->Unit(benchmark::kMillisecond);

// How much more memory ten seconds of play take with objects than without, textures included.
void MemoryOfObjects(benchmark::State& state) {
  const auto megabytesInPlay = [](std::string_view tail) {
    engine::OffscreenRenderer renderer(kPhone.width, kPhone.height);
    Phone phone(&renderer, tail);
    for (int picture = 0; picture < 40; ++picture) {
      if (const auto move = phone.Run().loop.IsAtRest() ? HintedMove(phone.Run()) : std::nullopt)
        Touch(phone.Run(), *move);
      phone.device.Wait(0.25);
      phone.Frame();
    }
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / 1e6;
  };
  for (auto _ : state) {
    const double plain = megabytesInPlay("");
    state.counters["megabytesMore"] = megabytesInPlay(kCrowdOfObjects) - plain;
  }
}
BENCHMARK(MemoryOfObjects)->Iterations(1)->Unit(benchmark::kMillisecond);

// Run with and without the display: the difference is what the clips of a resting display cost.
void HeadlessStepAtRest(benchmark::State& state, bool displayed) {
  Phone phone(nullptr);
  static_cast<LevelDisplay&>(*static_cast<PlayedLevel&>(phone.Run()).display).root.SetActive(displayed);
  phone.device.Wait(2);
  for (auto _ : state) phone.device.Step();
}
BENCHMARK_CAPTURE(HeadlessStepAtRest, DisplayOn, true);
BENCHMARK_CAPTURE(HeadlessStepAtRest, DisplayOff, false);

}  // namespace
}  // namespace deriz
