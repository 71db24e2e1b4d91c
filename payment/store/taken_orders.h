// The store repeats an order until its verification has been heard, so the device remembers the last ones that the game
// has taken and booked. One without an id is never recognised.
#pragma once

#include <string>

namespace game {

struct Context;
struct PurchaseDetail;

namespace TakenOrders {

bool Contains(const Context& context, const std::string& orderId);
// Notes the order, and counts it as a payment. Call it in the transaction that delivers or stores the order.
void Note(const Context& context, const std::string& orderId);

// Notes in the save that it has the order's goods. If a save without them replaces it, they are delivered again.
void NoteDelivery(const Context& context, const PurchaseDetail& order);

// Notes that the order's price is booked. Returns false if it was booked before.
bool Book(const Context& context, const std::string& orderId);

}  // namespace TakenOrders
}  // namespace game
