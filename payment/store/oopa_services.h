#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/hold.h"
#include "frame/context.h"
#include "payment/store/purchase_detail.h"

namespace game {

struct GiftData;

// Keeps the paid orders that no running purchase waited for, until a pop-up of the map delivers them. The list lives
// in the current user's save, and never leaves this phone. An order for an unknown product stays there, for a version
// that knows it.
class OOPAServices {
 public:
  explicit OOPAServices(Context& context) : context(context) {}

  // Call it once per process, after the purchase service.
  void Init();

  // Adds the orders, except those that failed, name no product, or have been taken before. On a full disk, it waits
  // until there is room.
  void Add(std::vector<PurchaseDetail> orders);

  bool IsPopUp();
  // Takes the oldest order that can be delivered out of the list.
  std::optional<PurchaseDetail> FistPurchaseDetail();
  bool Holds(std::string_view productId) const;
  // Takes the oldest order of this product out of the list.
  std::optional<PurchaseDetail> Take(std::string_view productId);
  const GiftData* GetShop(const PurchaseDetail& order) const;

 private:
  void AddNow(const std::vector<PurchaseDetail>& orders);
  std::optional<PurchaseDetail> TakeFirst(const std::function<bool(const PurchaseDetail&)>& fits);
  std::vector<PurchaseDetail> Load() const;
  void Save(const std::vector<PurchaseDetail>& orders) const;

  Context& context;
  engine::Hold listener;
};

}  // namespace game
