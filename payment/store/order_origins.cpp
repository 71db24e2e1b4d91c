#include "payment/store/order_origins.h"

#include "engine/core/ordered_map.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr const char* kKey = "Data_Order_Origins";
using Origins = engine::OrderedMap<std::string, OrderOrigin>;

}  // namespace

void OrderOrigins::Note(const Context& context, const std::string& productId, const OrderOrigin& origin) {
  auto origins = context.store.GetObjectData<Origins>(kKey);
  origins[productId] = origin;
  context.store.SaveObjectData(kKey, origins);
}

std::optional<OrderOrigin> OrderOrigins::Take(const Context& context, const std::string& productId) {
  auto origins = context.store.GetObjectData<Origins>(kKey);
  const OrderOrigin* noted = origins.Find(productId);
  if (noted == nullptr) return std::nullopt;
  OrderOrigin origin = *noted;
  origins.Erase(productId);
  context.store.SaveObjectData(kKey, origins);
  return origin;
}

}  // namespace game
