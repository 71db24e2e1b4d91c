// What each level should ask of its players, who have neither boosters nor a strategy.
#pragma once

#include "deriz/board/level/level_data.h"

namespace tools {

// In percent, both ends included.
struct Aim {
  int min = 0, max = 100;

  bool operator==(const Aim&) const = default;
};

// How often the better player wins it.
Aim AimOf(int number, const deriz::EliminateLevelData& level);
// The share of the moves that this player needs.
Aim NeedOf(int number, const deriz::EliminateLevelData& level);
// How often a newcomer wins it at least, in percent. 0 where newcomers don't count.
int NewcomersAimOf(int number);

}  // namespace tools
