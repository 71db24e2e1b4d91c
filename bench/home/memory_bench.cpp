#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <fstream>

#include "app/app.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/draw/page_keeper.h"
#include "engine/system/headless.h"
#include "frame/forms/form_paths.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

double ResidentMegabytes() {
  size_t pages = 0;
  std::ifstream("/proc/self/statm") >> pages >> pages;
  return static_cast<double>(pages * getpagesize()) / (1 << 20);
}

// Run it alone: what other benchmarks leave behind would count for the empty window.
void MemoryOfALevelAfterEveryForm(benchmark::State& state) {
  for (auto _ : state) {
    engine::OffscreenRenderer renderer(1080, 1920);
    engine::Headless device({.screen = {1080, 1920}, .renderer = &renderer});
    const auto watch = [&](double seconds) {
      device.Wait(seconds);
      device.scene.Draw();
      glFinish();
    };
    watch(0);
    const double empty = ResidentMegabytes();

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
      most = std::max(most, ResidentMegabytes());
      device.scene.log.Guard(form, [&] { app.ui.CloseALLUIForms(false); });
    }
    app.eliminate.Retry(30, 1, deriz::LevelDifficulty::NotSet);
    watch(2);
    state.counters["MB on entering"] = ResidentMegabytes() - empty;
    watch(engine::PageKeeper::kLongestRest);
    state.counters["MB later"] = ResidentMegabytes() - empty;
    state.counters["MB most in forms"] = most - empty;
    state.counters["MB empty"] = empty;
  }
}
BENCHMARK(MemoryOfALevelAfterEveryForm)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace game
