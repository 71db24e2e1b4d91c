// How often each level should be won by its better player, without boosters or a strategy.
#pragma once

#include "deriz/board/level/level_data.h"

namespace tools {

// In percent, both ends included.
struct Aim {
  int least = 0, most = 100;

  bool operator==(const Aim&) const = default;
};

Aim AimOf(int number, const deriz::EliminateLevelData& level);

}  // namespace tools
