#include <benchmark/benchmark.h>
#include <malloc.h>

#include "analytics/tracker.h"
#include "app/app.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "payment/ads/advertising_services.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

// A game without forms, so that only the analytics cost time.
struct QuietGame {
  explicit QuietGame(std::string saveFolder = "") : device({.dataFolder = std::move(saveFolder)}) {
    app.Start();
    app.ui.CloseALLUIForms(/*closeDelete=*/false);
    app.ui.DestroyALLUIForms(/*closeDelete=*/false);
  }

  void Report(int eventType) const {
    const AdSdkData ad{.name = "admob", .type = "video", .page = "revive", .score = 0.012, .eventType = eventType};
    device.platform.answered.Raise("AdSdk", "OnAdEvent", engine::ToJson(ad));
  }

  engine::Headless device;
  standins::Phone phone{device.scene};
  App app{device.scene};
};

void Track(benchmark::State& state, const std::string& event, int details) {
  QuietGame game;
  Tracker& tracker = game.app.context.Get<Tracker>();
  const std::vector<std::string> values(details, "25");
  for (auto _ : state) tracker.TrackEvent(event, values);
}
BENCHMARK_CAPTURE(Track, TheLongestEventOfTheCatalogue, "dungeon_completed", 38);
BENCHMARK_CAPTURE(Track, AnEventWhoseTokensAreSent, "level_exceed_within14", 1);

// Includes all events of one advertisement, and saving its counters to disk.
void AnAdvertisementIsShown(benchmark::State& state) {
  const engine::TemporaryFolder save;
  QuietGame game(save.path);
  for (auto _ : state) game.Report(DidorEzir::Adsdk::AdSdkEventType::ON_AD_SHOW);
}
BENCHMARK(AnAdvertisementIsShown)->Unit(benchmark::kMicrosecond);

// Each minute brings a video and some coins that are spent again. The heap's growth is counted after the first hour.
void ADayOfAnalytics(benchmark::State& state) {
  using namespace DidorEzir::Adsdk::AdSdkEventType;
  QuietGame game;
  const auto play = [&](int minutes) {
    while (minutes-- > 0) {
      for (const int event : {ON_AD_SHOW, ON_AD_REVENUE_PAID, ON_VIDEO_REWARDED, ON_AD_CLOSED}) game.Report(event);
      for (const int coins : {50, -50})
        game.app.inventory.AddData(GameDataEnum::CION, coins, "bench", /*sendMessage=*/true);
      game.device.Wait(60);
    }
  };
  play(60);
  const auto before = static_cast<double>(mallinfo2().uordblks);
  for (auto _ : state) play(24 * 60);
  state.counters["bytes grown"] = static_cast<double>(mallinfo2().uordblks) - before;
}
BENCHMARK(ADayOfAnalytics)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
