#include "standins/phone/store.h"

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/record.h"
#include "engine/core/scene.h"
#include "engine/system/files.h"
#include "engine/system/platform.h"

namespace standins {
namespace {

constexpr double kPayingSeconds = 1, kVerifyingSeconds = 1;

// "Coins, $1.99".
std::string ArticleOf(std::string_view productId, const engine::Assets& assets) {
  constexpr size_t kName = 1, kPrice = 4, kProduct = 5;
  const std::string catalogue = assets.Read("tables/GiftConfigure_Sheet1.tsv").value_or("");
  for (const std::string_view line : engine::Split(catalogue, '\n')) {
    const std::vector<std::string_view> cells = engine::Split(line, '\t');
    if (cells.size() > kProduct && cells[kProduct] == productId) {
      return engine::Format("{0}, ${1}", cells[kName], cells[kPrice]);
    }
  }
  return std::string(productId);
}

}  // namespace

struct Store::Order {
  std::string error, productId, orderId;
  int purchaseType = 0, valid = 0;

  void Fields(auto& f) {
    f("error", error), f("productId", productId), f("orderId", orderId), f("purchaseType", purchaseType),
        f("valid", valid);
  }
};

struct Store::Ledger {
  int sold = 0;
  std::vector<Order> open;

  void Fields(auto& f) { f("sold", sold), f("open", open); }
};

Store::Store(engine::Scene& scene, TestSheet& sheet) : scene(scene), sheet(sheet), routines(scene) {
  scene.devices.platform.SetAgent(kAgent, [this](std::string_view method, auto arguments) {
    if (method == "Setup") Setup();
    if ((method == "buyProduct" || method == "subProduct") && !arguments.empty())
      Buy(std::get<std::string>(arguments[0]));
    return engine::Platform::Value();
  });
}

bool Store::Online() const { return scene.devices.platform.reachability != engine::Reachability::None; }

void Store::Setup() {
  Say("OnSetupFinishedEvent", "");
  if (!Online()) return;
  const std::vector<Order> open = Load().open;
  if (open.empty()) return;
  Say("OnQueryPurchasesAsyncCallbackEvent",
      engine::Format(R"({"skuType":"inapp","purchaseDetail":{0}})", engine::ToJson(open)));
  routines.Run(Verify(open));
}

void Store::Buy(const std::string& productId) {
  const auto conclude = [this, productId](Ending ending) { routines.Run(Conclude(productId, ending)); };
  Online() ? sheet.Ask("store", ArticleOf(productId, scene.assets), conclude) : conclude(Ending::Fail);
}

// The date keeps the ids apart even after the file was lost.
Store::Order Store::Pay(const std::string& productId) {
  Ledger ledger = Load();
  const std::string orderId = engine::Format("TEST.{0}.{1}", scene.clock.Utc().ticks, ++ledger.sold);
  ledger.open.push_back({.productId = productId, .orderId = orderId, .purchaseType = 2, .valid = 1});
  Save(ledger);
  return ledger.open.back();
}

engine::Routine Store::Conclude(std::string productId, Ending ending) {
  const bool paid = ending == Ending::Ok || ending == Ending::Silent;
  const Order refused{.error = "the test store has failed", .productId = productId};
  const Order order = paid ? Pay(productId) : refused;
  co_await engine::Seconds(kPayingSeconds);
  if (ending == Ending::Silent) co_return;
  if (ending == Ending::Cancel) co_return Say("OnPurchaseCanceledEvent", "");
  Say("OnPurchaseCompletedEvent", engine::ToJson(order));
  if (!paid)
    co_return sheet.Show(Online() ? "The purchase has failed. You have paid nothing." : "The store can't be reached.");
  routines.Run(Verify({order}));
}

// Reports the orders as verified, and closes them once the game has heard, which it does in the next step.
engine::Routine Store::Verify(std::vector<Order> orders) {
  co_await engine::Seconds(kVerifyingSeconds);
  for (const Order& order : orders) Say("OnVerifyPurchaseCompletedEvent", engine::ToJson(order));
  co_await engine::NextStep{};
  co_await engine::NextStep{};
  Ledger ledger = Load();
  std::erase_if(ledger.open,
                [&](const Order& order) { return std::ranges::count(orders, order.orderId, &Order::orderId) > 0; });
  Save(ledger);
}

void Store::Say(const char* method, std::string text) const {
  scene.devices.platform.Answer("InAppPurchase", method, std::move(text));
}

Store::Ledger Store::Load() const {
  Ledger ledger;
  if (const auto text = engine::ReadFile(scene.devices.platform.DataFolder() + "/" + kFile)) {
    scene.log.Guard(kFile, [&] { ledger = engine::FromJson<Ledger>(*text); });
  }
  return ledger;
}

void Store::Save(const Ledger& ledger) const {
  engine::WriteFile(scene.devices.platform.DataFolder() + "/" + kFile, engine::ToJson(ledger));
}

}  // namespace standins
