#include <benchmark/benchmark.h>

#include "app/app.h"
#include "engine/host/headless.h"
#include "engine/ui/inspect.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

struct StartedGame {
  StartedGame() { app.Start(); }

  engine::Headless device;
  standins::Phone phone{device.scene};
  App app{device.scene};
};

// A new scene and store, all tables read and all services made.
void StartUpOfANewPlayer(benchmark::State& state) {
  for (auto _ : state) StartedGame game;
}
BENCHMARK(StartUpOfANewPlayer)->Unit(benchmark::kMillisecond);

void RestartInPlace(benchmark::State& state) {
  StartedGame game;
  for (auto _ : state) game.app.Afresh();
}
BENCHMARK(RestartInPlace)->Unit(benchmark::kMillisecond);

void DialogMadeAndLaidOut(benchmark::State& state) {
  StartedGame game;
  UIMgr& ui = game.app.ui;
  for (auto _ : state) {
    auto& dialog = *ui.ShowUIForms<ConfirmUIForm>();
    dialog.SetInfo(228, 277);
    dialog.SetGreenButton(230);
    benchmark::DoNotOptimize(engine::VisibleTexts(dialog.object));
    ui.DestroyALLUIForms(/*closeDelete=*/false);
    game.device.Step();
  }
}
BENCHMARK(DialogMadeAndLaidOut)->Unit(benchmark::kMicrosecond);

void LanguageSwitched(benchmark::State& state) {
  StartedGame game;
  for (auto _ : state) game.app.language.UpdateLauguageCache(LanguageType::JP);
}
BENCHMARK(LanguageSwitched)->Unit(benchmark::kMicrosecond);

void MessageToFifteenListeners(benchmark::State& state) {
  MessageCenter bus;
  Subscriptions listeners(bus);
  int64_t sum = 0;
  for (int i = 0; i < 15; ++i) listeners.Add(ProConst::MESSAGE_UPDATE_DATA_GOLD, [&](int coins) { sum += coins; });
  for (auto _ : state) bus.SendMessage(ProConst::MESSAGE_UPDATE_DATA_GOLD, 1);
  benchmark::DoNotOptimize(sum);
}
BENCHMARK(MessageToFifteenListeners);

}  // namespace
}  // namespace game
