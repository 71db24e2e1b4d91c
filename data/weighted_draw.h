#pragma once

#include <functional>
#include <ranges>

#include "engine/core/random.h"

namespace game {

// The first row whose running sum of weights reaches a number drawn below the total, which favours the first row by one
// and the last by one less. Null without rows. `weight` is a member or a function of the row: `&Row::weight`.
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
