#include "payment/store/taken_orders.h"

#include <algorithm>
#include <vector>

#include "account/cloud/cloud_archive_service.h"
#include "analytics/game_track_data.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"
#include "payment/store/purchase_detail.h"

namespace game {
namespace {

constexpr const char *kTaken = "Data_Taken_Orders", *kBooked = "Data_Booked_Orders";
constexpr std::ptrdiff_t kRemembered = CloudArchiveService::kRememberedOrders;

bool Remembers(const Context& context, const char* key, const std::string& orderId) {
  return !orderId.empty() &&
         std::ranges::count(context.store.GetGlobalObjectData<std::vector<std::string>>(key), orderId) > 0;
}

void Remember(const Context& context, const char* key, const std::string& orderId) {
  if (orderId.empty()) return;
  auto ids = context.store.GetGlobalObjectData<std::vector<std::string>>(key);
  ids.push_back(orderId);
  if (std::ssize(ids) > kRemembered) ids.erase(ids.begin(), ids.end() - kRemembered);
  context.store.SaveGlobalObjectData(key, ids);
}

}  // namespace

bool TakenOrders::Contains(const Context& context, const std::string& orderId) {
  return Remembers(context, kTaken, orderId);
}

void TakenOrders::Note(const Context& context, const std::string& orderId) {
  context.Get<GameTrackData>().PayTimes.Add(1);
  Remember(context, kTaken, orderId);
}

void TakenOrders::NoteDelivery(const Context& context, const PurchaseDetail& order) {
  auto orders = context.store.GetObjectData<std::vector<PurchaseDetail>>(ProConst::DATA_DELIVERED_ORDERS);
  orders.push_back(order);
  if (std::ssize(orders) > kRemembered) orders.erase(orders.begin());
  context.store.SaveObjectData(ProConst::DATA_DELIVERED_ORDERS, orders);
}

bool TakenOrders::Book(const Context& context, const std::string& orderId) {
  if (Remembers(context, kBooked, orderId)) return false;
  Remember(context, kBooked, orderId);
  return true;
}

}  // namespace game
