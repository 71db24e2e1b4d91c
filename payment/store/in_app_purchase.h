#pragma once

#include "frame/context.h"
#include "payment/store/in_app_purchase_sdk.h"

namespace game {

// The interface to the device's store. Only the purchase service buys through it; anybody may listen once that has
// started. A restart in place leaves the listeners where they are.
class InAppPurchase {
 public:
  explicit InAppPurchase(Context& context) : context(context) {}

  void Initialize(const ProductIds& productIds, const ProductIds& subscriptionIds);

  void BuyProduct(const std::string& productId) { sdk->Bridge().BuyProduct(productId); }
  void SubProduct(const std::string& productId) { sdk->Bridge().SubProduct(productId); }
  // No bridge has a call for it: a store that restores does so by itself, and reports to `OnRestoreEventCompleted`.
  void ResumePurchase() {}

  // A purchase raises the first two when the store has finished it, and the third when it has been verified.
  PurchaseEventDetailArgs& OnBeforePurchaseCompleted() { return sdk->OnBeforePurchaseCompleted; }
  PurchaseEventDetailArgs& OnPurchaseCompleted() { return sdk->OnPurchaseCompleted; }
  PurchaseEventDetailArgs& OnVerifyPurchaseCompleted() { return sdk->OnVerifyPurchaseCompleted; }
  PurchaseEventNoArgs& OnPurchaseCanceled() { return sdk->OnPurchaseCanceled; }
  PurchaseEventStringArgs& OnSetupFinished() { return sdk->OnSetupFinished; }
  PurchaseEventDictArgs& OnUpdateProductData() { return sdk->OnUpdateProductData; }
  RestoreEventArgs& OnRestoreEventCompleted() { return sdk->OnRestoreEventCompleted; }
  QueryPurchasesAsyncCallbackArgs& OnQueryPurchasesAsyncCallback() { return sdk->OnQueryPurchasesAsyncCallback; }

 private:
  Context& context;
  engine::Ref<InAppPurchaseSdk> sdk;
};

}  // namespace game
