// First attempts at one of the baked levels, without props or boosters. The same seed gives the same play.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "engine/system/headless.h"

namespace tools {

using Faults = std::vector<std::string>;  // logged errors, a hang, a hole in a resting board, a board without a move

// What the host would set for the level.
struct TrialStrategy {
  deriz::DynamicStrategy type = deriz::DynamicStrategy::None;
  int gear = 0;
  int set = 0;
};

// Of the simple player.
struct Trial {
  bool won = false;
  // After a loss the player is given more moves, to learn how many were lacking. Nothing if even those don't win.
  std::optional<int> movesNeeded;
  int movesLeft = 0, score = 0, stars = 0, coins = 0;  // of a win
  int missingPercent = 0;                              // of the goals, when the moves of a lost play ran out
  Faults faults;
};

// Of the automatic player, who buys moves until the level is won.
struct AutoTrial {
  int budget = 0;
  std::optional<int> movesUsed;  // nothing if the play didn't end
  int helped = 0;                // the hint's moves, outside lessons
  Faults faults;
};

Trial PlayTrial(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy = {});
AutoTrial PlayAutoTrial(engine::Headless& headless, int level, uint64_t seed);

}  // namespace tools
