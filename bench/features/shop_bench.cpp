#include <benchmark/benchmark.h>

#include "app/app.h"
#include "engine/host/headless.h"
#include "engine/ui/inspect.h"
#include "features/shop/shop_ui_form.h"
#include "standins/phone/phone.h"

namespace game {
namespace {

// This happens whenever another tab of the home form opens. It includes the layout and the freeing of the old rows.
void ShopRebuildsItsRows(benchmark::State& state) {
  engine::Headless device;
  standins::Phone phone{device.scene};
  App app{device.scene};
  app.Start();
  app.ui.CloseALLUIForms(/*closeDelete=*/false);
  ShopUIForm& shop = *app.ui.ShowUIForms<ShopUIForm>();
  for (auto _ : state) {
    shop.InitMoreOffersShop();
    device.scene.Step();
    benchmark::DoNotOptimize(engine::VisibleTexts(shop.object));
  }
}
BENCHMARK(ShopRebuildsItsRows)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
