#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "app/app.h"
#include "data/level_dict.h"
#include "engine/core/format.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "engine/ui/scroll_view.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/time/countdown.h"
#include "kit/pop_ups/pop_up_services.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

constexpr int kWidth = 720, kHeight = 1280, kNewestLevel = 30;

// Assets whose map has `levels` levels.
struct LongMap {
  explicit LongMap(int64_t levels) {
    std::string sheet = "id\tType\n";
    for (int level = 1; level <= levels + 1; ++level)
      sheet += engine::Format("{0}\t{1}\n", level, level > levels ? 5 : 1);
    engine::WriteFile(folder.path + "/tables/Level_Sheet1.tsv", sheet);
  }

  engine::HeadlessSettings DrawnBy(engine::Renderer& renderer) const {
    engine::HeadlessSettings settings;
    settings.screen = {kWidth, kHeight};
    settings.renderer = &renderer;
    settings.assetFolders.insert(settings.assetFolders.begin(), folder.path);
    return settings;
  }

  engine::TemporaryFolder folder;
};

// From nothing to the map's first picture. The steps run as fast as they can, so the loading form's waits cost nothing.
struct GameOnTheMap {
  explicit GameOnTheMap(const LongMap& map) : device(map.DrawnBy(renderer)) {
    LevelDict levels;
    for (int level = 1; level <= kNewestLevel; ++level) levels.Set(level, {.Star = 3, .Type = LevelBtnType::Pass});
    app.store.SaveObjectData("AllLevelDataNew", Dictionary2String(levels));
    app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 6});
    app.Start();
    app.context.Get<PopUpServices>().KeepOnly({});
    Draw();
    while (app.ui.CurrentShowUIFormsTopName() != ProConst::MAIN_UI_FROMS) device.Step();
    Draw();
  }

  void Draw() {
    device.scene.Draw();
    glFinish();
  }

  engine::OffscreenRenderer renderer{kWidth, kHeight};
  engine::Headless device;
  standins::Phone phone{device.scene};
  App app{device.scene};
};

void StartToTheFirstPictureOfTheMap(benchmark::State& state) {
  const LongMap map(state.range());
  for (auto _ : state) {
    const GameOnTheMap game(map);
    state.counters["components"] = static_cast<double>(game.device.scene.root.All<engine::Component>().size());
  }
}
BENCHMARK(StartToTheFirstPictureOfTheMap)->Arg(60)->Arg(10'000)->Unit(benchmark::kMillisecond)->UseRealTime();

// One step of scrolling; with the argument 1 it is drawn, too.
void MapScrolling(benchmark::State& state) {
  const LongMap map(10'000);
  GameOnTheMap game(map);
  auto& view = game.device.scene.root.Search("Scroll View")->Need<engine::ScrollView>();
  for (auto _ : state) {
    view.velocity = {0, -1500};
    if (view.Position().y > 0.99f) view.SetVertical(0);
    game.device.Step();
    if (state.range()) game.Draw();
  }
}
BENCHMARK(MapScrolling)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->UseRealTime();

// The argument is the number of entrances that each column shows, whatever their events say.
void MapWithEntrances(benchmark::State& state) {
  const LongMap map(60);
  GameOnTheMap game(map);
  game.device.Wait(1);
  for (const char* side : {"Left", "Right"}) {
    for (engine::Object* tile : game.device.scene.root.Search("HeadUp")->Need(side).Children()) {
      tile->SetActive(tile->Index() < state.range());
      if (engine::Object* face = tile->Find("_Entrance")) face->SetActive(true);
      if (auto* countdown = tile->Search("_TimingBG")) countdown->Need<Countdown>().For(200'000);
    }
  }
  game.Draw();
  for (auto _ : state) game.Draw();
}
BENCHMARK(MapWithEntrances)->Arg(0)->Arg(7)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

}  // namespace
}  // namespace game
