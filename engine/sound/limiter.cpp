#include "engine/sound/limiter.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

void Limiter::Limit(std::span<float> pairs) {
  constexpr float kRecovery = 1.f / 3000;  // the share of the way back for each pair
  for (size_t i = 0; i + 1 < pairs.size(); i += 2) {
    const float peak = std::max({std::abs(pairs[i]), std::abs(pairs[i + 1]), kHighestPeak});
    if (next % kBlock == 0) allowed[block = (block + 1) % allowed.size()] = 1;
    allowed[block] = std::min(allowed[block], kHighestPeak / peak);
    gain = std::min(gain + (1 - gain) * kRecovery, *std::ranges::min_element(allowed));
    sum += gain - std::exchange(gains[next], gain);
    const auto applied = static_cast<float>(sum / kLookahead);
    for (const size_t side : {0, 1}) {
      pairs[i + side] = applied * std::exchange(delayed[2 * next + side], pairs[i + side]);
    }
    next = (next + 1) % kLookahead;
  }
}

}  // namespace engine
