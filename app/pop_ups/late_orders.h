#pragma once

#include <functional>

namespace game {

struct Context;

// Grants and shows the paid orders that no running purchase waited for, one reward form after another.
void DeliverOrders(Context& context, std::function<void()> done);

}  // namespace game
