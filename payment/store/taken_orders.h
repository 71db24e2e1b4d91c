// The store repeats an order until it has been heard, so the device remembers the last ones that the game has taken.
// Note an order in the transaction that delivers or stores it. One without an id is never recognised.
#pragma once

#include <string>

namespace game {

struct Context;

namespace TakenOrders {

bool Contains(const Context& context, const std::string& orderId);
void Note(const Context& context, const std::string& orderId);

}  // namespace TakenOrders
}  // namespace game
