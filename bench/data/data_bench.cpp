#include <benchmark/benchmark.h>

#include "app/app.h"
#include "data/excel_mgr.h"
#include "data/level_dict.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "frame/hooks.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

// A save with as many keys as that of a player who has met every feature.
struct StoreOnDisk {
  StoreOnDisk() {
    for (int key = 0; key < 110; ++key) store.SaveObjectData(engine::Format("Data_Of_Feature_{0}", key), key);
  }
  engine::TemporaryFolder folder;
  engine::Headless device{{.dataFolder = folder.path}};
  MessageCenter messages;
  Hooks hooks;
  DataMgr store{device.scene, messages, hooks};
};

void ReadAllTables(benchmark::State& state) {
  engine::Headless device;
  const Hooks hooks;
  for (auto _ : state) ExcelMgr(device.scene, hooks, SheetCatalogue()).LoadData();
}
BENCHMARK(ReadAllTables)->Unit(benchmark::kMillisecond);

// Reads the tables and texts and starts all services, for a new player.
void StartTheApp(benchmark::State& state) {
  for (auto _ : state) {
    engine::Headless device;
    App(device.scene).Start();
  }
}
BENCHMARK(StartTheApp)->Unit(benchmark::kMillisecond);

void SaveANumber(benchmark::State& state) {
  StoreOnDisk disk;
  int coins = 0;
  for (auto _ : state) disk.store.SaveObjectData("GameDataGold", ++coins);
}
BENCHMARK(SaveANumber)->Unit(benchmark::kMicrosecond)->UseRealTime();

void ReadANumber(benchmark::State& state) {
  StoreOnDisk disk;
  for (auto _ : state) benchmark::DoNotOptimize(disk.store.GetObjectData<int>("Data_Of_Feature_7"));
}
BENCHMARK(ReadANumber)->Unit(benchmark::kMicrosecond);

void SaveTheProgress(benchmark::State& state) {
  StoreOnDisk disk;
  LevelDict levels;
  for (int level = 1; level <= state.range(); ++level) levels.Set(level, {.Score = 12'000, .Star = 3});
  for (auto _ : state) {
    ++levels.Find(1)->EnterNum;
    disk.store.SaveObjectData("AllLevelDataNew", Dictionary2String(levels));
  }
}
BENCHMARK(SaveTheProgress)->Arg(150)->Arg(1500)->Unit(benchmark::kMicrosecond)->UseRealTime();

}  // namespace
}  // namespace game
