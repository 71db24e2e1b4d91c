#include "payment/store/taken_orders.h"

#include <algorithm>
#include <vector>

#include "analytics/game_track_data.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr const char *kTaken = "Data_Taken_Orders", *kBooked = "Data_Booked_Orders";
constexpr std::ptrdiff_t kRemembered = 200;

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

bool TakenOrders::Book(const Context& context, const std::string& orderId) {
  if (Remembers(context, kBooked, orderId)) return false;
  Remember(context, kBooked, orderId);
  return true;
}

}  // namespace game
