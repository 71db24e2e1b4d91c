#include <benchmark/benchmark.h>

#include "app/app.h"
#include "engine/core/format.h"
#include "engine/draw/stage.h"
#include "engine/host/headless.h"
#include "engine/ui/button.h"

namespace game {
namespace {

// A step of the first level while its board rests.
void StepInMode(benchmark::State& state, bool testMode) {
  engine::Headless device;
  App app(device.scene, {.testMode = testMode});
  device.Wait(10);
  for (auto _ : state) device.Step();
}
BENCHMARK_CAPTURE(StepInMode, Normal, false);
BENCHMARK_CAPTURE(StepInMode, Test, true);

// Each frame shows ten new lines, after a hundred thousand old ones.
void FrameOfTheOpenConsole(benchmark::State& state) {
  engine::Headless device;
  engine::Scene& scene = device.scene;
  App app(scene, {.testMode = true});
  device.Wait(10);
  scene.root.Search("LogButton")->Need<engine::Button>().tapped.Raise();
  int64_t written = 0;
  const auto write = [&](int lines) {
    while (lines-- > 0) scene.log.Info(engine::Format("this is line {0} of a very long log", ++written));
  };
  write(100'000);
  for (auto _ : state) {
    write(10);
    scene.Step();
    scene.Draw();
    scene.stage.presented.Raise(engine::kStep);
  }
}
BENCHMARK(FrameOfTheOpenConsole)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
