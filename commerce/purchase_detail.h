#pragma once

#include <string>

namespace game {

// A purchase as the store reports it.
struct PurchaseDetail {
  std::string error;  // empty if it went through
  std::string productId;
  std::string orderId;
  std::string priceCurrencyCode;
  std::string priceDisplay;
  float price = 0;
  int purchaseType = 0;
  int valid = 0;

  void Fields(auto& f) {
    f("error", error);
    f("productId", productId);
    f("orderId", orderId);
    f("priceCurrencyCode", priceCurrencyCode);
    f("priceDisplay", priceDisplay);
    f("price", price);
    f("purchaseType", purchaseType);
    f("valid", valid);
  }
};

}  // namespace game
