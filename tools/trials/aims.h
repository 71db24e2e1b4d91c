// What each level should ask of its better player, who has neither boosters nor a strategy.
#pragma once

#include "deriz/board/level/level_data.h"

namespace tools {

// In percent, both ends included.
struct Aim {
  int least = 0, most = 100;

  bool operator==(const Aim&) const = default;
};

// How often it is won.
Aim AimOf(int number, const deriz::EliminateLevelData& level);
// The share of the moves that is needed.
Aim NeedOf(int number, const deriz::EliminateLevelData& level);

}  // namespace tools
