// An order may arrive when nobody waits for it any more: after a kill, or days later. So the offer that a product is
// bought from is noted before the store is asked.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace game {

struct Context;

struct OrderOrigin {
  std::string seller;
  int place = 0;    // the row of the shop's table, or the seller's own count
  int64_t end = 0;  // in ticks; identifies this run of the offer

  void Fields(auto& f) { f("seller", seller), f("place", place), f("end", end); }
};

namespace OrderOrigins {

void Note(const Context& context, const std::string& productId, const OrderOrigin& origin);
// Returns the offer and forgets it. None if no offer has asked for this product.
std::optional<OrderOrigin> Take(const Context& context, const std::string& productId);

}  // namespace OrderOrigins
}  // namespace game
