#include <benchmark/benchmark.h>
#include <malloc.h>

#include "app/app.h"
#include "data/level_dict.h"
#include "engine/host/headless.h"
#include "features/crown/individual_competition_services.h"
#include "standins/network.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

constexpr int kNewestLevel = 44, kPollSeconds = 20, kPollsADay = 24 * 3600 / kPollSeconds;

// Online on a Monday, in a group of the crown competition.
struct PollingGame {
  PollingGame() {
    network.Connect(device.scene, phone.sheet);
    device.platform.reachability = engine::Reachability::Local;
    LevelDict levels;
    for (int level = 1; level <= kNewestLevel; ++level) levels.Set(level, {.Star = 3, .Type = LevelBtnType::Pass});
    app.store.SaveObjectData("AllLevelDataNew", Dictionary2String(levels));
    app.Start();
    device.Wait(5);
    app.context.Get<IndividualCompetitionServices>().OpenActivity();
  }

  void Poll(int times) {
    for (int i = 0; i < times; ++i) {
      device.scene.clock.Skip(kPollSeconds);
      device.Step(4);
    }
  }

  standins::Network network;
  engine::Headless device{{.http = &network}};
  standins::Phone phone{device.scene};
  App app{device.scene};
};

void ADayOfPolling(benchmark::State& state) {
  PollingGame game;
  game.Poll(kPollsADay);  // The first day fills the caches.
  int polls = 0;
  const engine::Hold counting = game.network.sent.On([&](auto request) { polls += request->path == "v3/queryGroup"; });
  const auto before = static_cast<double>(mallinfo2().uordblks);
  for (auto _ : state) game.Poll(kPollsADay);
  state.counters["bytes grown"] = static_cast<double>(mallinfo2().uordblks) - before;
  state.counters["polls"] = polls;
}
BENCHMARK(ADayOfPolling)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
