#include "payment/store/store_bridges.h"

#include "engine/core/record.h"
#include "engine/system/platform.h"
#include "frame/native_names.h"
#include "frame/time/time_mgr.h"
#include "payment/store/in_app_purchase_sdk.h"

namespace game {
namespace {

constexpr const char* kAgent = "com.tavrin.inapppurchase.InAppPurchaseAgent";
constexpr double kSimulatedSeconds = 1;

void Simulate(InAppPurchaseSdk& sdk, const std::string& productId) {
  constexpr const char* kRecord = R"({"error":"","productId":{0},"orderId":null,"priceCurrencyCode":null,)"
                                  R"("priceDisplay":null,"price":0,"purchaseType":1,"valid":0})";
  const std::string record = engine::Format(kRecord, engine::ToJson(productId));
  sdk.OnPurchaseCompletedEvent(record);
  sdk.OnVerifyPurchaseCompletedEvent(record);
}

}  // namespace

std::string InAppPurchaseSdkBase::IdsToString(const ProductIds& productIds, const ProductIds& subscriptionIds) {
  std::string text = "true";
  for (const ProductIds* ids : {&productIds, &subscriptionIds}) {
    if (!ids->empty()) text += "@" + engine::Join(*ids, "#");
  }
  return text;
}

void AndroidInAppPurchaseSdk::BuyProduct(const std::string& productId) {
  platform.Call(kAgent, "buyProduct", {productId});
}

void AndroidInAppPurchaseSdk::SubProduct(const std::string& productId) {
  platform.Call(kAgent, "subProduct", {productId});
}

void AndroidInAppPurchaseSdk::Setup(const ProductIds& productIds, const ProductIds& subscriptionIds) {
  platform.Call(kAgent, "Setup", {std::string(kActivity), IdsToString(productIds, subscriptionIds)});
}

void DefaultInAppPurchaseSdk::SetInAppPurchaseSdk(InAppPurchaseSdk& component) { sdk = component; }

void DefaultInAppPurchaseSdk::BuyProduct(const std::string& productId) {
  time.SetTimeout(kSimulatedSeconds, [sdk = sdk, productId] {
    if (sdk) Simulate(*sdk, productId);
  });
}

void DefaultInAppPurchaseSdk::SubProduct(const std::string& productId) { Simulate(*sdk, productId); }

void DefaultInAppPurchaseSdk::Setup(const ProductIds&, const ProductIds&) { sdk->OnSetupFinished.Raise(""); }

}  // namespace game
