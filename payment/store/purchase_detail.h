#pragma once

#include <optional>
#include <string>
#include <vector>

namespace game {

// A purchase as the store reports it.
struct PurchaseDetail {
  static constexpr int kPaidWithMoney = 2;  // a `purchaseType`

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

// The answer to a query for what has been paid and not yet taken.
struct OrdersPurchaseDetail {
  std::string skuType;
  std::optional<std::vector<PurchaseDetail>> purchaseDetail;

  void Fields(auto& f) { f("skuType", skuType), f("purchaseDetail", purchaseDetail); }
};

struct RestoreData {
  std::string error;
  std::string productIds;  // joined by "#"

  void Fields(auto& f) { f("error", error), f("productIds", productIds); }
};

// A product as the game offers it.
struct ProductDetail {
  std::string productId;
  float price = 0;
  std::string productName;
  std::string priceDisplay;
  std::string priceCurrencyCode;
};

}  // namespace game
