#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "app/app.h"
#include "data/eliminate_data.h"
#include "data/level_dict.h"
#include "data/temporary_data.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "engine/system/input.h"
#include "engine/ui/scroll_view.h"
#include "features/chests/chest_services.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/names.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_ui_form.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"
#include "kit/pop_ups/pop_up_services.h"
#include "kit/rewards/reward_chest_ui_form2.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

constexpr int kWidth = 720, kHeight = 1280, kNewestLevel = 55;

// The map, with a save on disk in which a season, a collect event, the streak and the ladder run.
struct AllEventsRunning {
  AllEventsRunning() : device(Settings()) {
    LevelDict levels;
    for (int level = 1; level <= kNewestLevel; ++level) levels.Set(level, {.Star = 3, .Type = LevelBtnType::Pass});
    app.store.SaveObjectData("AllLevelDataNew", Dictionary2String(levels));
    app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 6});
    Preferences& saved = app.store.GetPreferences();
    saved.SetText(ProConst::DATA_PASS_CHECK, R"({"passCheckServicesEnum":2,"endDateTime":"2027-01-01","first":false})");
    saved.SetText(ProConst::DATA_COLLECT_ACTIVITY,
                  R"({"collectActivityEnum":1,"EndTime":"2027-01-01","tabulation":[1]})");
    app.Start();
    app.context.Get<PopUpServices>().KeepOnly({});
    app.context.Get<WinStreakServices>().JoinActivity();
    Wait(3);
  }

  engine::HeadlessSettings Settings() {
    engine::HeadlessSettings settings;
    settings.screen = {kWidth, kHeight};
    settings.renderer = &renderer;
    settings.dataFolder = folder.path;
    return settings;
  }
  void Wait(double seconds) {
    for (int64_t step = engine::StepsFor(seconds); step > 0; --step) device.Step();
  }
  void Draw() {
    device.scene.Draw();
    glFinish();
  }

  engine::TemporaryFolder folder;
  engine::OffscreenRenderer renderer{kWidth, kHeight};
  engine::Headless device;
  standins::Phone phone{device.scene};
  App app{device.scene};
};

// The form is made again each time.
void PassFormOpens(benchmark::State& state) {
  AllEventsRunning game;
  for (auto _ : state) {
    PassCheckUIForm& form = *ShowForm<PassCheckUIForm>(game.app.context);
    game.device.Step();
    form.Close();
    form.object.Destroy();
  }
}
BENCHMARK(PassFormOpens)->Unit(benchmark::kMillisecond);

// One step of scrolling; with the argument 1 it is drawn, too. Compare it with `MapScrolling`.
void PassScrolling(benchmark::State& state) {
  AllEventsRunning game;
  auto& list = ShowForm<PassCheckUIForm>(game.app.context)->object.Need<engine::ScrollView>("Body/m_ScrollView");
  float direction = 1;
  game.Draw();
  for (auto _ : state) {
    if (const float at = list.Position().y; at < 0.01f || at > 0.99f) direction = at < 0.5f ? -1 : 1;
    list.velocity = {0, 1500 * direction};
    game.device.Step();
    if (state.range()) game.Draw();
  }
}
BENCHMARK(PassScrolling)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

// The time that these events add to saving a win, including the writes to disk.
void WinIsSavedWithAllEvents(benchmark::State& state) {
  AllEventsRunning game;
  Context& context = game.app.context;
  for (auto _ : state) {
    state.PauseTiming();
    context.Get<ThirdOrderActivityServices>().Fail();
    state.ResumeTiming();
    auto transaction = context.store.Transaction();
    context.Get<WinStreakServices>().OnGameWin(/*isNewLevel=*/true);
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, {.Level = kNewestLevel, .ClearanceNewLevel = true});
    context.Get<StarChestServices>().AddLevelChestNum(0, 3);
    context.Get<ThirdOrderActivityServices>().Victory(/*newLevel=*/true);
    transaction.Commit();
  }
}
BENCHMARK(WinIsSavedWithAllEvents)->Unit(benchmark::kMillisecond);

void AThousandChests(benchmark::State& state) {
  constexpr int kGift = 255;
  AllEventsRunning game;
  const auto open = [&](int chests) {
    for (; chests > 0; --chests) {
      game.app.ui.ShowUIForms<RewardChestUIForm2>()->Giftbox(kGift, "", nullptr);
      game.Wait(1.5);
      game.device.scene.input.Press({50, 700});
      game.device.Step();
      game.device.scene.input.Release({50, 700});
      game.Wait(3);
    }
    return static_cast<double>(mallinfo2().uordblks);
  };
  const double before = open(20);
  for (auto _ : state) state.counters["grownKB"] = (open(1000) - before) / 1024;
}
BENCHMARK(AThousandChests)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
