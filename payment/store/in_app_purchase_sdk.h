#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "payment/store/purchase_detail.h"
#include "payment/store/store_bridges.h"

namespace game {

using ProductDetails = std::map<std::string, ProductDetail, std::less<>>;

// The text is an error, which is empty if all went well.
using PurchaseEventNoArgs = engine::Event<>;
using PurchaseEventStringArgs = engine::Event<const std::string&>;
using PurchaseEventDetailArgs = engine::Event<const std::string&, const PurchaseDetail&>;
using PurchaseEventDictArgs = engine::Event<const ProductDetails&>;
using RestoreEventArgs = engine::Event<const std::string&, const ProductIds&>;
// The text is the type of the products.
using QueryPurchasesAsyncCallbackArgs = engine::Event<const std::string&, const OrdersPurchaseDetail&>;

// Receives the native part's calls to its object, and raises them as events. It checks nothing and remembers no order.
class InAppPurchaseSdk : public engine::Component {
 public:
  using Component::Component;
  void Create() override;

  void Initialize(std::unique_ptr<IInAppPurchaseSdk> store, const ProductIds& productIds,
                  const ProductIds& subscriptionIds);
  IInAppPurchaseSdk& Bridge() const { return *bridge; }

  void OnSetupFinishedEvent(std::string_view error);
  void OnPurchaseCompletedEvent(std::string_view text);
  void OnVerifyPurchaseCompletedEvent(std::string_view text);
  void OnPurchaseCanceledEvent(std::string_view text);
  void OnRestoreCompletedEvent(std::string_view text);
  void OnQueryPurchasesAsyncCallbackEvent(std::string_view text);

  PurchaseEventStringArgs OnSetupFinished;
  PurchaseEventNoArgs OnPurchaseCanceled;
  PurchaseEventDetailArgs OnPurchaseCompleted, OnBeforePurchaseCompleted, OnVerifyPurchaseCompleted;
  PurchaseEventDictArgs OnUpdateProductData;
  RestoreEventArgs OnRestoreEventCompleted;
  QueryPurchasesAsyncCallbackArgs OnQueryPurchasesAsyncCallback;

 private:
  std::unique_ptr<IInAppPurchaseSdk> bridge;
};

}  // namespace game
