// Draws in which each entry's chance is in proportion to its rate. They run from 0 to the sum of the rates, both
// included, which gives the first entry one chance more; levels are balanced with that.
#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>
#include <optional>
#include <span>

#include "engine/core/random.h"

namespace deriz {

// The position of one of `count` entries. `rateAt(position)` is empty for an entry that takes no part.
template <class RateAt>
std::optional<int> DrawUpTo(int64_t sum, int count, RateAt rateAt, engine::Random& random) {
  int64_t left = random.Whole(0, static_cast<int>(std::clamp<int64_t>(sum + 1, 0, std::numeric_limits<int>::max())));
  for (int position = 0; position < count; ++position) {
    const std::optional<int> rate = rateAt(position);
    if (!rate) continue;
    left -= *rate;
    if (left <= 0) return position;
  }
  return std::nullopt;
}

template <class RateAt>
std::optional<int> DrawWeighted(int count, RateAt rateAt, engine::Random& random) {
  int64_t sum = 0;
  for (int position = 0; position < count; ++position) sum += rateAt(position).value_or(0);
  return DrawUpTo(sum, count, rateAt, random);
}

// Entries whose rate isn't positive take no part.
inline std::optional<int> DrawWeighted(std::span<const int> rates, engine::Random& random) {
  const auto rateAt = [rates](int i) { return rates[i] > 0 ? std::optional(rates[i]) : std::nullopt; };
  return DrawWeighted(std::ssize(rates), rateAt, random);
}

}  // namespace deriz
