#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/system/headless.h"

namespace tools {

// One first attempt of the simple player at a level, without props or boosters.
struct Trial {
  bool won = false;
  // After a loss the player is given more moves, to learn how many were lacking. Nothing if even those don't win.
  std::optional<int> movesNeeded;
  int movesLeft = 0, score = 0, stars = 0, coins = 0;  // of a win
  std::vector<std::string> faults;                     // logged errors, a hang, a board without a move
};

// Plays one of the baked levels to its end. The same seed gives the same trial.
Trial PlayTrial(engine::Headless& headless, int level, uint64_t seed);

}  // namespace tools
