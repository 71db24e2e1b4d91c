#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <filesystem>

#include "account/cloud/cloud_archive_service.h"
#include "account/levelupdate/file_combine.h"
#include "account/levelupdate/level_updater.h"
#include "app/app.h"
#include "data/level_dict.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "standins/network.h"
#include "standins/phone/phone.h"

namespace {

using namespace game;

struct Device {
  explicit Device(int level) {
    network.Connect(run.scene, phone.sheet);
    LevelDict levels;
    for (int i = 1; i <= level; ++i)
      levels.Set(i, {.Score = i * 7919 % 40'000, .Star = 1 + i % 3, .Type = LevelBtnType::Pass});
    app.store.SaveObjectData("AllLevelDataNew", Dictionary2String(levels));
  }

  engine::TemporaryFolder save;
  standins::Network network;
  engine::Headless run{{.dataFolder = save.path, .http = &network}};
  standins::Phone phone{run.scene};
  App app{run.scene};
};

long PeakKilobytes() {
  rusage usage;
  getrusage(RUSAGE_SELF, &usage);
  return usage.ru_maxrss;
}

void ArchiveAtLevel1500(benchmark::State& state) {
  Device device(1500);
  device.app.Start();
  const auto& archives = device.app.context.Get<CloudArchiveService>();
  for (auto _ : state) benchmark::DoNotOptimize(archives.Pack("user", device.app.store.GetCurrentUserData()));
}
BENCHMARK(ArchiveAtLevel1500)->Unit(benchmark::kMillisecond);

// Run it alone to measure its memory: the peak is that of the whole process.
void InstallPackOf500Levels(benchmark::State& state) {
  Device device(8);
  device.app.Start();
  const std::string texts = device.save.path + "/texts", pack = device.save.path + "/pack";
  const std::string text = device.run.scene.assets.Read("eliminate/level/main/12.txt").value();
  LevelManifest manifest;
  for (int level = 1; level <= 500; ++level) {
    engine::WriteFile(engine::Format("{0}/main/{1}.txt", texts, level), text);
    manifest.AddLevelInfo({level, 1, "main"});
  }
  manifest.Save(texts + "/LevelManifest.json");
  const FileCombineHeader made = FileCombine::CombineFiles(FileCombine::FilesBelow(texts), texts, pack);
  device.run.Wait(2);

  const long before = PeakKilobytes();
  for (int build = 1; auto _ : state) {
    std::filesystem::copy_file(pack, device.run.platform.CacheFolder() + '/' + made.hash);
    bool done = false;
    const LevelUpdateHeader header{engine::Format("1.0.0.{0}", build++), made.hash, made.length};
    device.app.context.Get<LevelUpdater>().StartLevelUpdate({header}, nullptr, [&](const auto&) { done = true; });
    while (!done) device.run.Step();
  }
  state.counters["more KB"] = static_cast<double>(PeakKilobytes() - before);
}
BENCHMARK(InstallPackOf500Levels)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(5);

void OnlineStartToTheMap(benchmark::State& state) {
  for (auto _ : state) {
    Device device(40);
    device.run.platform.reachability = engine::Reachability::Local;
    const UIMgr& ui = device.app.ui;
    while (!ui.GetCurrentShowUIForm("MainUIForm") || ui.GetCurrentShowUIForm("LoagingUIForm")) device.run.Step();
  }
}
BENCHMARK(OnlineStartToTheMap)->Unit(benchmark::kMillisecond);

}  // namespace
