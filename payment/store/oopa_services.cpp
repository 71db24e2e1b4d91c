#include "payment/store/oopa_services.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/dialogs/room_to_save.h"
#include "frame/store/data_mgr.h"
#include "payment/store/in_app_purchase.h"
#include "payment/store/taken_orders.h"

namespace game {

void OOPAServices::Init() {
  auto& queried = context.Get<InAppPurchase>().OnQueryPurchasesAsyncCallback();
  listener = queried.On([this](const std::string& productType, const OrdersPurchaseDetail& orders) {
    if (productType == "inapp" && orders.purchaseDetail) Add(*orders.purchaseDetail);
  });
}

std::vector<PurchaseDetail> OOPAServices::Load() const {
  return context.store.GetObjectData<std::vector<PurchaseDetail>>(ProConst::DATA_PURCHASE_DETAIL);
}

void OOPAServices::Save(const std::vector<PurchaseDetail>& orders) const {
  context.store.SaveObjectData(ProConst::DATA_PURCHASE_DETAIL, orders);
}

// Waits for room on a full disk, since the store closes a verified order even if the game couldn't save it.
void OOPAServices::Add(std::vector<PurchaseDetail> orders) {
  if (orders.empty()) return;
  context.scene.routines.Run(WithRoomToSave(context, [this, orders = std::move(orders)] { AddNow(orders); }));
}

void OOPAServices::AddNow(const std::vector<PurchaseDetail>& orders) {
  auto transaction = context.store.Transaction();
  std::vector<PurchaseDetail> pending = Load();
  for (const PurchaseDetail& order : orders) {
    if (!order.error.empty() || order.productId.empty() || TakenOrders::Contains(context, order.orderId)) continue;
    if (GetShop(order) == nullptr) context.scene.log.Warning("no gift is sold as the product " + order.productId);
    pending.push_back(order);
    TakenOrders::Note(context, order.orderId);
  }
  Save(pending);
  transaction.Commit();
}

const GiftData* OOPAServices::GetShop(const PurchaseDetail& order) const {
  return context.Get<GiftConfigureData>().GetShopExcelData(order.productId);
}

bool OOPAServices::IsPopUp() {
  return std::ranges::any_of(Load(), [this](const PurchaseDetail& order) { return GetShop(order) != nullptr; });
}

std::optional<PurchaseDetail> OOPAServices::FistPurchaseDetail() {
  return TakeFirst([this](const PurchaseDetail& order) { return GetShop(order) != nullptr; });
}

bool OOPAServices::Holds(std::string_view productId) const {
  return std::ranges::count(Load(), productId, &PurchaseDetail::productId) > 0;
}

std::optional<PurchaseDetail> OOPAServices::Take(std::string_view productId) {
  return TakeFirst([productId](const PurchaseDetail& order) { return order.productId == productId; });
}

std::optional<PurchaseDetail> OOPAServices::TakeFirst(const std::function<bool(const PurchaseDetail&)>& fits) {
  std::vector<PurchaseDetail> pending = Load();
  const auto first = std::ranges::find_if(pending, fits);
  if (first == pending.end()) return std::nullopt;
  PurchaseDetail order = std::move(*first);
  pending.erase(first);
  Save(pending);
  TakenOrders::NoteDelivery(context, order);
  return order;
}

}  // namespace game
