#include "payment/store/in_app_purchase_sdk.h"

#include "engine/core/object.h"
#include "engine/core/record.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"

namespace game {
namespace {

// Room for a query with hundreds of orders. What is longer would only swell the save.
constexpr size_t kMaxRecordBytes = 256 * 1024;
constexpr size_t kMaxLoggedLength = 2000;

constexpr std::pair<std::string_view, void (InAppPurchaseSdk::*)(std::string_view)> kCallbacks[] = {
    {"OnSetupFinishedEvent", &InAppPurchaseSdk::OnSetupFinishedEvent},
    {"OnPurchaseCompletedEvent", &InAppPurchaseSdk::OnPurchaseCompletedEvent},
    {"OnVerifyPurchaseCompletedEvent", &InAppPurchaseSdk::OnVerifyPurchaseCompletedEvent},
    {"OnPurchaseCanceledEvent", &InAppPurchaseSdk::OnPurchaseCanceledEvent},
    {"OnRestoreCompletedEvent", &InAppPurchaseSdk::OnRestoreCompletedEvent},
    {"OnQueryPurchasesAsyncCallbackEvent", &InAppPurchaseSdk::OnQueryPurchasesAsyncCallbackEvent},
};

// Throws `JsonError`, also for "null", which would read as a purchase that went through.
template <class Record>
Record Parse(std::string_view text) {
  if (text.size() > kMaxRecordBytes) throw engine::JsonError("the record is too long");
  auto record = engine::FromJson<std::optional<Record>>(text);
  if (!record) throw engine::JsonError("the record is null");
  return *std::move(record);
}

template <class Record>
std::optional<Record> ParseOrLog(const engine::Log& log, std::string_view text) {
  try {
    return Parse<Record>(text);
  } catch (const engine::JsonError& error) {
    log.Error(engine::Format("PurchaseDetail数据解析失败。{0}", error.what()));
    return std::nullopt;
  }
}

}  // namespace

void InAppPurchaseSdk::Create() {
  Keep(scene.devices.platform.answered.On([this](auto target, std::string_view method, std::string_view text) {
    if (target != object.Name()) return;
    for (const auto& [name, callback] : kCallbacks) {
      if (name == method) (this->*callback)(text);
    }
  }));
}

void InAppPurchaseSdk::Initialize(std::unique_ptr<IInAppPurchaseSdk> store, const ProductIds& productIds,
                                  const ProductIds& subscriptionIds) {
  bridge = std::move(store);
  bridge->Setup(productIds, subscriptionIds);
}

void InAppPurchaseSdk::OnSetupFinishedEvent(std::string_view error) {
  scene.log.Info(engine::Format("OnSetupFinishedEvent->{0}", error.substr(0, kMaxLoggedLength)));
  OnSetupFinished.Raise(std::string(error));
}

void InAppPurchaseSdk::OnPurchaseCompletedEvent(std::string_view text) {
  scene.log.Info("OnPurchaseCompletedEvent");
  const auto detail = ParseOrLog<PurchaseDetail>(scene.log, text);
  if (!detail) return;
  // Whatever goes wrong in counting the purchase, the player gets the goods.
  scene.log.Guard("OnBeforePurchaseCompleted", [&] { OnBeforePurchaseCompleted.Raise(detail->error, *detail); });
  OnPurchaseCompleted.Raise(detail->error, *detail);
}

void InAppPurchaseSdk::OnVerifyPurchaseCompletedEvent(std::string_view text) {
  scene.log.Info("OnVerifyPurchaseCompletedEvent");
  const auto detail = ParseOrLog<PurchaseDetail>(scene.log, text);
  if (detail) OnVerifyPurchaseCompleted.Raise(detail->error, *detail);
}

void InAppPurchaseSdk::OnPurchaseCanceledEvent(std::string_view) {
  scene.log.Info("OnPurchaseCanceledEvent");
  OnPurchaseCanceled.Raise();
}

void InAppPurchaseSdk::OnRestoreCompletedEvent(std::string_view text) {
  RestoreData restored;
  try {
    restored = Parse<RestoreData>(text);
  } catch (const engine::JsonError& error) {
    restored.error = error.what();
  }
  ProductIds ids;
  if (restored.error.empty()) {
    for (const std::string_view id : engine::Split(restored.productIds, '#')) ids.emplace_back(id);
  }
  OnRestoreEventCompleted.Raise(restored.error, ids);
}

void InAppPurchaseSdk::OnQueryPurchasesAsyncCallbackEvent(std::string_view text) {
  scene.log.Info(engine::Format("OnQueryPurchasesAsyncCallback => {0}", text.substr(0, kMaxLoggedLength)));
  const auto orders = ParseOrLog<OrdersPurchaseDetail>(scene.log, text);
  if (orders) OnQueryPurchasesAsyncCallback.Raise(orders->skuType, *orders);
}

}  // namespace game
