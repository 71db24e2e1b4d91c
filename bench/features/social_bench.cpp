#include <benchmark/benchmark.h>
#include <malloc.h>

#include "app/app.h"
#include "data/level_dict.h"
#include "engine/core/format.h"
#include "engine/host/headless.h"
#include "engine/system/input.h"
#include "engine/ui/scroll_view.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/storage_keys.h"
#include "kit/pop_ups/pop_up_services.h"
#include "standins/network.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

// Chat messages, of which every tenth asks for lives.
std::vector<TeamMsg> Messages(int first, int count) {
  std::vector<TeamMsg> messages;
  for (int i = first; i < first + count; ++i) {
    const bool asks = i % 10 == 0;
    messages.push_back({engine::ToText(i), asks ? 4 : 5, "mate", "TWF0ZQ==",
                        asks ? R"({"sumProgress":5,"curProgress":["a","b"]})"
                             : R"({"chatContent":"Good morning, bakers! Who needs a life before the race begins?"})",
                        i});
  }
  return messages;
}

// A player on the map at level 30, who is in a team and has loaded the leaderboards if `online` is set.
struct Player {
  explicit Player(bool online) {
    network.Connect(device.scene, phone.sheet);
    if (online) device.platform.reachability = engine::Reachability::Local;
    LevelDict levels;
    for (int level = 1; level <= 30; ++level) levels.Set(level, {.Star = 3, .Type = LevelBtnType::Pass});
    app.store.SaveObjectData("AllLevelDataNew", Dictionary2String(levels));
    app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 6});
    app.store.GetPreferences().SetText(ProConst::DATA_TEAM, R"({"teamUnlockEnum":2,"name":"Ann"})");
    app.Start();
    app.context.Get<PopUpServices>().KeepOnly({});
    Steps(200);
    if (online) Teams().ActivityJoinTeam([](const auto&) {});
    Steps(20);
  }

  TeamServices& Teams() { return app.context.Get<TeamServices>(); }
  void Steps(int count) {
    while (count-- > 0) device.Step();
  }

  standins::Network network;
  engine::Headless device{{.screen = {720, 1280}, .http = &network}};
  standins::Phone phone{device.scene};
  App app{device.scene};
};

// Merges them into a chat that already holds 100. With the argument 100 all are new.
void MergeOf100Messages(benchmark::State& state) {
  const std::vector<TeamMsg> before = Messages(0, 100), now = Messages(static_cast<int>(state.range()), 100);
  for (auto _ : state) {
    std::vector<TeamMsg> held = before;
    benchmark::DoNotOptimize(MergeChat(held, now, "me"));
    benchmark::DoNotOptimize(CountTips(held, "me"));
  }
}
BENCHMARK(MergeOf100Messages)->Arg(1)->Arg(100)->Unit(benchmark::kMillisecond);

// Builds the form again and runs two steps. With the argument 1 there are 100 messages and full leaderboards.
void HomeFormShows(benchmark::State& state) {
  Player player(state.range());
  for (auto _ : state) {
    state.PauseTiming();
    player.app.ui.CloseALLUIForms(/*closeDelete=*/false);
    player.app.ui.DestroyALLUIForms(/*closeDelete=*/false);
    player.Steps(1);
    if (state.range()) player.Teams().InitTeamChatData(Messages(0, 100));
    state.ResumeTiming();
    player.app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS);
    player.Steps(2);
  }
}
BENCHMARK(HomeFormShows)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->Iterations(10);

// One step, to compare with `MapScrolling`.
void LeaderboardScrolling(benchmark::State& state) {
  Player player(true);
  engine::Object& root = player.device.scene.root;
  const engine::Vec2 tab = engine::ToScreen(*root.Search("RanksTab"));
  player.device.scene.input.Press(tab);
  player.Steps(1);
  player.device.scene.input.Release(tab);
  player.Steps(120);
  auto& view = root.Search("Leaderboard")->Search("_ScrollView")->Need<engine::ScrollView>();
  for (auto _ : state) {
    view.velocity = {0, 1500};
    if (view.Position().y < 0.01f) view.SetVertical(1);
    player.Steps(1);
  }
}
BENCHMARK(LeaderboardScrolling)->Unit(benchmark::kMillisecond);

// How much the heap grows in each of two weeks, with the embedded server's memory. It stops growing in the first.
void WeeksOfTeamPolling(benchmark::State& state) {
  Player player(true);
  const auto poll = [&](int hours) {
    for (int second = 0; second < hours * 3600; second += 5) {
      player.device.scene.clock.Skip(5);
      player.Steps(3);
    }
    return static_cast<double>(mallinfo2().uordblks) / 1024;
  };
  double before = poll(1);
  for (auto _ : state) {
    for (const char* week : {"week_1_kB", "week_2_kB"}) {
      const double after = poll(7 * 24);
      state.counters[week] = after - std::exchange(before, after);
    }
  }
}
BENCHMARK(WeeksOfTeamPolling)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
}  // namespace game
