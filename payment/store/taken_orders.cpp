#include "payment/store/taken_orders.h"

#include <algorithm>
#include <vector>

#include "data/data_mgr.h"
#include "frame/context.h"

namespace game {
namespace {

constexpr const char* kKey = "Data_Taken_Orders";
constexpr std::ptrdiff_t kRemembered = 200;

std::vector<std::string> Load(const Context& context) {
  return context.store.GetGlobalObjectData<std::vector<std::string>>(kKey);
}

}  // namespace

bool TakenOrders::Contains(const Context& context, const std::string& orderId) {
  return !orderId.empty() && std::ranges::count(Load(context), orderId) > 0;
}

void TakenOrders::Note(const Context& context, const std::string& orderId) {
  if (orderId.empty()) return;
  std::vector<std::string> ids = Load(context);
  ids.push_back(orderId);
  if (std::ssize(ids) > kRemembered) ids.erase(ids.begin(), ids.end() - kRemembered);
  context.store.SaveGlobalObjectData(kKey, ids);
}

}  // namespace game
