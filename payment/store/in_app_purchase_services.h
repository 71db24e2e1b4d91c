#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/hold.h"
#include "frame/context.h"
#include "payment/store/purchase_detail.h"

namespace game {

namespace GiftConfigure {
struct Sheet1;
}

enum class InAppPurchaseeeEnum { NotPurchased = 0, Purchasing = 1 };

// Runs purchases, one at a time, behind the waiting sign.
class InAppPurchaseServices {
 public:
  using Completion = std::function<void(const std::string& error, const PurchaseDetail&)>;
  using RestoreCompletion = std::function<void(const std::string& error, const std::vector<std::string>& productIds)>;

  explicit InAppPurchaseServices(Context& context) : context(context) {}

  // Call it once per process.
  void Init();

  // `completion` runs at most once, and only if this product has been paid for. It runs inside a transaction, so all
  // that it saves reaches the disk together with the order's id. The buyer's form may be gone by then.
  // While another purchase runs, nothing happens; on a full disk, the player is only told so. An order of the product
  // that is paid and still waits to be delivered completes the purchase, and nothing is paid.
  void BuyProduct(const std::string& productId, Completion completion);
  // Stops waiting, and returns the completion that hasn't run. An order that still comes is delivered on the map.
  Completion EndPurchase();
  // Restores earlier purchases, on the iPhone only.
  void ResumePurchase(RestoreCompletion completion);

  // Null for an unknown product.
  const ProductDetail* GetProductDetail(std::string_view productId) const;
  std::string GetProductAdjustID(std::string_view productId) const;

 private:
  void ListProducts();
  void OnCompleted(const std::string& error, const PurchaseDetail& detail);
  void CompleteWithWaitingOrder();
  void OnCanceled();
  void OnRestored(const std::string& error, const std::vector<std::string>& productIds);
  void UpdatePrice(std::string_view productId, const ProductDetail& offered);

  Context& context;
  InAppPurchaseeeEnum state = InAppPurchaseeeEnum::NotPurchased;
  std::string PurchasingID;
  Completion Action;
  RestoreCompletion restoreAction;
  std::map<std::string, const GiftConfigure::Sheet1*, std::less<>> giftConfigureDatas;
  std::map<std::string, ProductDetail, std::less<>> productDetails;
  engine::Hold purchaseSign, restoreSign;
  std::vector<engine::Hold> listeners;
};

}  // namespace game
