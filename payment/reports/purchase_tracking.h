#pragma once

#include <string>
#include <vector>

#include "engine/core/hold.h"

namespace game {

struct Context;
struct ProductDetail;
struct PurchaseDetail;

// Keeps the totals of what a player has paid, and reports each order.
class PurchaseTracking {
 public:
  // Listens to the store for as long as it lives. The purchase service must hear first, so it starts first.
  explicit PurchaseTracking(Context& context);

 private:
  const ProductDetail* ProductBeingBought() const;
  void NoteCoins(const PurchaseDetail& detail);
  void ReportFailure(const std::string& errcode);
  void OnVerified(const PurchaseDetail& detail);
  void BookPrice(float price);
  void ReportOrder(const PurchaseDetail& detail, const ProductDetail& product);
  void ReportPayment(float price);

  Context& context;
  std::vector<engine::Hold> listeners;
};

}  // namespace game
