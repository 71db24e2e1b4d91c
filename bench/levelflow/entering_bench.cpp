#include <benchmark/benchmark.h>
#include <malloc.h>

#include "app/app.h"
#include "engine/host/headless.h"
#include "engine/ui/inspect.h"
#include "frame/constants/topics.h"
#include "kit/rewards/reward_ui_form2.h"
#include "levelflow/continues/level_resurrecl_ui_form.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/entry/level_arrow_ui_form.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "levelflow/entry/level_restart_ui_form.h"
#include "levelflow/give_up/level_quit_ui_form.h"
#include "levelflow/lives/more_lives_ui_form.h"
#include "levelflow/win/level_coin_win_ui_form.h"
#include "levelflow/win/level_win_ui_form.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

constexpr char kNoVideo[] = "";

struct GameWithoutForms {
  GameWithoutForms() {
    app.Start();
    app.ui.CloseALLUIForms(/*closeDelete=*/false);
    app.ui.DestroyALLUIForms(/*closeDelete=*/false);
  }

  engine::Headless device;
  standins::Phone phone{device.scene};
  App app{device.scene};
};

template <class Form, auto... arguments>
void FormMadeAndLaidOut(benchmark::State& state) {
  GameWithoutForms game;
  UIMgr& ui = game.app.ui;
  for (auto _ : state) {
    Form& form = *ui.ShowUIForms<Form>();
    if constexpr (std::is_same_v<Form, LevelResurreclUIForm>) {
      form.ResurreclInit();
    } else {
      form.Init(arguments...);
    }
    benchmark::DoNotOptimize(engine::VisibleTexts(form.object));
    ui.DestroyALLUIForms(/*closeDelete=*/false);
    game.device.Step();
  }
}
BENCHMARK(FormMadeAndLaidOut<LevelFrontUIForm, 1, nullptr>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<LevelArrowUIForm, 1, GameDataEnum::BOMB>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<LevelWinUIForm, 3, 1000, true>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<LevelCoinWinUIForm, 250>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<LevelResurreclUIForm>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<LevelQuitUIForm, 1>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<LevelRestartUIForm, 1, LevelBtnEnum::Normal>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<MoreLivesUIForm, false>)->Unit(benchmark::kMillisecond);
BENCHMARK(FormMadeAndLaidOut<RewardUIForm2, 24, nullptr, kNoVideo>)->Unit(benchmark::kMillisecond);

// Opens the pre-level form, enters and wins the level, and closes it. The first rounds fill caches, so growth is
// counted after them.
void IntoALevelAndBack(benchmark::State& state) {
  GameWithoutForms game;
  EliminateServices& levels = game.app.context.Get<EliminateServices>();
  // Each win is added to the list of the last three days' wins, which is meant to grow. So nobody hears of the wins
  // here.
  game.app.messages.RemoveMsgListener(ProConst::MESSAGE_UPDATE_VICTORY);
  const auto round = [&] {
    game.app.ui.ShowUIForms<LevelFrontUIForm>()->Init(1, nullptr);
    game.app.ui.CloseALLUIForms(/*closeDelete=*/false);
    levels.EnterGame(1, deriz::LevelDifficulty::Normal, {});
    game.device.Wait(1);
    levels.GameWinned(0, 3);
    game.device.Wait(1.5);
    levels.CloseLevel();
    game.app.ui.CloseALLUIForms(/*closeDelete=*/false);
  };
  for (int warmUp = 0; warmUp < 200; ++warmUp) round();
  const auto bytesInUse = [] { return static_cast<double>(mallinfo2().uordblks); };
  const double before = bytesInUse();
  for (auto _ : state) round();
  state.counters["bytes_grown"] = bytesInUse() - before;
}
BENCHMARK(IntoALevelAndBack)->Iterations(1000)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
