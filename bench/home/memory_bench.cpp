#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "app/app.h"
#include "bench/resident_memory.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/draw/page_keeper.h"
#include "engine/host/headless.h"
#include "frame/forms/form_paths.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

using bench::Resident;

// The memory that the game takes beyond an empty window. The window has its context and its screen, cleared once, and
// nothing else: the shader compiler that the driver loads for the first picture counts for the game.
// Run it alone: what other benchmarks leave behind would count for the empty window.
void MemoryOfALevelAfterEveryForm(benchmark::State& state) {
  for (auto _ : state) {
    engine::OffscreenRenderer renderer(1080, 1920);
    engine::Headless device({.screen = {1080, 1920}, .renderer = &renderer});
    const auto draw = [&] {
      device.scene.Draw();
      glFinish();
    };
    const auto watch = [&](double seconds) {
      constexpr double kBetweenPictures = 0.1;
      for (double left = seconds; left > 0; left -= kBetweenPictures) {
        device.Wait(kBetweenPictures);
        draw();
      }
    };
    draw();
    draw();
    const bench::Megabytes empty = Resident();

    standins::Phone phone(device.scene);
    App app(device.scene);
    app.Start();
    watch(5);
    app.eliminate.Close();
    double most = 0;
    for (const auto& row : ListForms(device.scene.assets)) {
      const std::string& form = row.id;
      device.scene.log.Guard(form, [&] { app.ui.ShowUIForms(form); });
      watch(1);
      most = std::max(most, Resident().all);
      device.scene.log.Guard(form, [&] { app.ui.CloseALLUIForms(/*closeDelete=*/false); });
    }
    app.eliminate.Retry(30, 1, deriz::LevelDifficulty::NotSet);
    watch(2);
    state.counters["MB on entering"] = Resident().all - empty.all;
    watch(engine::PageKeeper::kMaxRest);
    state.counters["MB later"] = Resident().all - empty.all;
    state.counters["MB later, of files"] = Resident().ofFiles - empty.ofFiles;
    state.counters["MB most in forms"] = most - empty.all;
    state.counters["MB empty"] = empty.all;
  }
}
BENCHMARK(MemoryOfALevelAfterEveryForm)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace game
