#pragma once

#include <functional>
#include <string>

#include "commerce/purchase_detail.h"
#include "frame/context.h"

namespace game {

// Runs purchases, one at a time. There is no store yet, so nothing is sold.
class InAppPurchaseServices {
 public:
  explicit InAppPurchaseServices(Context& context) : context(context) {}
  virtual ~InAppPurchaseServices() = default;

  virtual void Init() {}

  // `action` runs only after a purchase that went through.
  virtual void BuyProduct(const std::string& /*productId*/,
                          std::function<void(const std::string& error, const PurchaseDetail&)> /*action*/) {}

 protected:
  Context& context;
};

}  // namespace game
