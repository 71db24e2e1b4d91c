#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>
#include <optional>
#include <span>

#include "engine/core/random.h"

namespace deriz {

// The position of one of the positive rates, each as likely as it is large. The sum itself can be drawn, which gives
// the first one chance more; levels are balanced with that.
inline std::optional<int> DrawWeighted(std::span<const int> rates, engine::Random& random) {
  int64_t sum = 0;
  for (const int rate : rates) sum += std::max(rate, 0);
  int64_t left = random.Whole(0, static_cast<int>(std::min<int64_t>(sum + 1, std::numeric_limits<int>::max())));
  for (int i = 0; i < std::ssize(rates); ++i) {
    if (rates[i] > 0 && (left -= rates[i]) < 1) return i;
  }
  return std::nullopt;
}

}  // namespace deriz
