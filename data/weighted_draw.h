#pragma once

#include <functional>
#include <ranges>

#include "engine/core/random.h"

namespace game {

// Draws a number below the total weight, and returns the first row at which the running sum of the weights reaches it.
// So the first row's weight counts as one more, and the last row's as one less. Null without rows. `weight` is a member
// or a function of the row: `&Row::weight`.
template <std::ranges::forward_range Rows, class Weight>
const std::ranges::range_value_t<Rows>* WeightedDraw(const Rows& rows, Weight weight, engine::Random& random) {
  int total = 0;
  for (const auto& row : rows) total += std::invoke(weight, row);
  const int drawn = random.Whole(0, total);
  int sum = 0;
  for (const auto& row : rows) {
    sum += std::invoke(weight, row);
    if (sum >= drawn) return &row;
  }
  return nullptr;
}

}  // namespace game
