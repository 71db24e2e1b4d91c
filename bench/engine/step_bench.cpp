#include <benchmark/benchmark.h>

#include "engine/content/template.h"
#include "engine/core/routines.h"
#include "engine/host/headless.h"
#include "engine/motion/clip_player.h"
#include "engine/system/files.h"

namespace engine {
namespace {

struct Crowd {
  Crowd() {
    WriteFile(folder.path + "/clips/walker.clips", "clip still 0\nclip walk 0.5 loop\n  scale body 0:1 0.25:1.1 0.5:1");
    WriteFile(folder.path + "/templates/walker.tpl", "walker + ClipPlayer clips=walker\n  body + Sprite");
  }
  TemporaryFolder folder;
  Headless game{{.assetFolders = {folder.path}}};
};

Routine Drift(Object& object) {
  for (;;) {
    object.SetPosition(object.Position() + Vec3(kStep, 0));
    co_await NextStep{};
  }
}

void StepOfIdleObjects(benchmark::State& state) {
  Crowd crowd;
  for (int i = 0; i < 2000; ++i) Instantiate("walker", crowd.game.scene.root);
  for (auto _ : state) crowd.game.Step();
}
BENCHMARK(StepOfIdleObjects);

void StepOfMovingObjects(benchmark::State& state) {
  Crowd crowd;
  for (int i = 0; i < 200; ++i) {
    auto& player = Instantiate("walker", crowd.game.scene.root).Need<ClipPlayer>();
    player.Play("walk");
    player.Run(Drift(player.object));
  }
  for (auto _ : state) crowd.game.Step();
}
BENCHMARK(StepOfMovingObjects);

void RoutinesResumed(benchmark::State& state) {
  constexpr int kRoutines = 1000;
  Headless game;
  for (int i = 0; i < kRoutines; ++i) game.scene.routines.Run(Drift(game.scene.root));
  for (auto _ : state) game.Step();
  state.SetItemsProcessed(state.iterations() * kRoutines);
}
BENCHMARK(RoutinesResumed);

void InstanceMadeAndFreed(benchmark::State& state) {
  Crowd crowd;
  for (auto _ : state) {
    Instantiate("walker", crowd.game.scene.root).Destroy();
    crowd.game.Step();
  }
}
BENCHMARK(InstanceMadeAndFreed);

}  // namespace
}  // namespace engine
