// The game of a player who has come far: online, in a team, at the map's last level, on a day when the events run. The
// pilot's player does the tapping. Run each benchmark by itself, since they measure the memory of the whole process.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <fcntl.h>
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <iostream>

#include "app/app.h"
#include "bench/resident_memory.h"
#include "engine/content/assets.h"
#include "engine/draw/stage.h"
#include "engine/host/window.h"
#include "engine/sound/speakers.h"
#include "engine/system/files.h"
#include "engine/system/jobs.h"
#include "engine/system/save_folder.h"
#include "frame/constants/asset_names.h"
#include "tests/pilot/player/player.h"

namespace pilot {
namespace {

using WallClock = std::chrono::steady_clock;

double MillisecondsSince(WallClock::time_point then) {
  return std::chrono::duration<double, std::milli>(WallClock::now() - then).count();
}

// Discards the pilot's answers and the game's log while it exists.
class Hush {
 public:
  Hush() {
    const int nowhere = open("/dev/null", O_WRONLY);
    dup2(nowhere, STDERR_FILENO);
    close(nowhere);
  }
  ~Hush() {
    std::cout.rdbuf(answers);
    dup2(log, STDERR_FILENO);
    close(log);
  }

 private:
  std::streambuf* answers = std::cout.rdbuf(nullptr);
  int log = dup(STDERR_FILENO);
};

Options OnlineIn(const std::string& save, std::vector<std::string> more) {
  more.insert(more.end(), {"--online", "--save", save, "--screen", "720x1280"});
  return Options::From(more);
}

struct LateSave : engine::TemporaryFolder {
  LateSave() {
    Pilot pilot(OnlineIn(path, {"--blank", "--level", "144", "--date", "2026-12-28T09:00"}));
    for (const char* word : {"home", "errand join", "rounds", "reach 150", "rounds"}) pilot.Do(word);
  }
};

bool MapShows(game::App& app) {
  return app.ui.GetCurrentShowUIForm(game::ProConst::MAIN_UI_FROMS) &&
         !app.ui.GetCurrentShowUIForm(game::ProConst::LEVEL_LOAGING_UI_FROMS);
}

// The time that a player waits, by the wall clock: from the opening of the window to the first picture of the map
// without the loading form. It needs a display; `xvfb-run` has one.
void StartInAWindow(benchmark::State& state) try {
  const Hush hush;
  const LateSave save;
  for (auto _ : state) {
    constexpr engine::Screen kScreen{1080, 1920};
    engine::Window window("", kScreen);
    const auto speakers = engine::OpenSpeakers();
    engine::Platform platform(save.path);
    platform.reachability = engine::Reachability::Local;
    engine::Preferences preferences(engine::PreferencesFile(save.path));
    standins::Network network;
    engine::Scene scene({window.GetRenderer(), *speakers, platform, preferences, network}, kScreen, 1,
                        engine::BuiltAssetFolders());
    scene.clock.Set(Date("2026-12-28T18:00"));
    scene.jobs.lockstep = false;
    standins::Phone phone(scene);
    network.Connect(scene, phone.sheet);
    game::App app(scene, scene.assets.Settings<game::Settings>("game"));
    app.Start();
    const engine::Hold watching = scene.stage.presented.On([&](float) { platform.quitWanted = MapShows(app); });
    window.Run(scene);
  }
} catch (const std::runtime_error& trouble) {
  state.SkipWithError(trouble.what());
}
BENCHMARK(StartInAWindow)->Iterations(1)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

// In a window, the start takes at most the sum of the two counters: the steps' waits and their work. Nearly all work is
// done during the waits, except for the one long step that loads. Making the drawing surface and the first picture is
// included.
void StartOfALatePlayer(benchmark::State& state, standins::Ending server) {
  const Hush hush;
  const LateSave save;
  for (auto _ : state) {
    const WallClock::time_point begin = WallClock::now();
    Pilot pilot(OnlineIn(save.path, {"--date", "2026-12-28T18:00"}));
    pilot.phone.sheet.SetAnswer("server", server);
    pilot.Start();
    state.counters["waits_ms"] = 1000 * pilot.StepUntil([&] { return MapShows(pilot.app); }, 60, "the map");
    pilot.scene.Draw();
    glFinish();
    state.counters["work_ms"] = MillisecondsSince(begin);
  }
}
BENCHMARK_CAPTURE(StartOfALatePlayer, Answering, standins::Ending::Ok)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(StartOfALatePlayer, Silent, standins::Ending::Silent)->Iterations(1)->Unit(benchmark::kMillisecond);

// Measures every step by the wall clock. This includes waiting for the disk, and the work of the embedded server.
class StepTimes {
 public:
  explicit StepTimes(Pilot& pilot) : pilot(pilot), stepping(pilot.stepped.On([this] { Note(); })) {}

  double longest = 0;
  int64_t steps = 0, tooLong = 0;

 private:
  static constexpr double kLimit = 16;

  void Note() {
    if (begin) {
      const double took = MillisecondsSince(*begin);
      longest = std::max(longest, took);
      ++steps;
      tooLong += took > kLimit;
    }
    pilot.scene.Post([this] { begin = WallClock::now(); });  // comes first in the next step
  }

  Pilot& pilot;
  engine::Hold stepping;
  std::optional<WallClock::time_point> begin;
};

// Ten levels a day, played move by move. After each ten the player visits all entrances.
void ThreeHundredLevelsInOneProcess(benchmark::State& state) {
  const Hush hush;
  const LateSave save;
  for (auto _ : state) {
    Pilot pilot(OnlineIn(save.path, {"--blank", "--date", "2026-12-28T18:00"}));
    pilot.Do("home");
    const StepTimes times(pilot);
    for (int levels = 10; levels <= 300; levels += 10) {
      for (const char* word : {"beat 10", "rounds", "away 72000", "home"}) pilot.Do(word);
      for (const char* collected : {"events", "messages", "native", "requests"}) pilot.Do(collected);
      if (levels != 30 && levels != 300) continue;
      state.counters["heap_MB_" + std::to_string(levels)] = static_cast<double>(mallinfo2().uordblks) / (1 << 20);
      state.counters["resident_MB_" + std::to_string(levels)] = bench::Resident().all;
    }
    state.counters["steps"] = static_cast<double>(times.steps);
    state.counters["steps_over_16_ms"] = static_cast<double>(times.tooLong);
    state.counters["longest_step_ms"] = times.longest;
  }
}
BENCHMARK(ThreeHundredLevelsInOneProcess)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace pilot
