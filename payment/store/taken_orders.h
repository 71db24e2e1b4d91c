// The store repeats an order until its verification has been heard, so the device remembers the last ones that the game
// has taken and booked. One without an id is never recognised.
#pragma once

#include <string>

namespace game {

struct Context;

namespace TakenOrders {

bool Contains(const Context& context, const std::string& orderId);
// Counts it as a payment. Belongs in the transaction that delivers or stores it.
void Note(const Context& context, const std::string& orderId);

// Notes that the order's price is booked. False if it was before.
bool Book(const Context& context, const std::string& orderId);

}  // namespace TakenOrders
}  // namespace game
