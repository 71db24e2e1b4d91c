// First attempts at one of the baked levels, without props or boosters. The same seed gives the same play.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "engine/host/headless.h"

namespace tools {

using Faults = std::vector<std::string>;  // logged errors, a hang, a hole in a resting board, a board without a move

// What the host would set for the level.
struct TrialStrategy {
  deriz::DynamicStrategy type = deriz::DynamicStrategy::None;
  int gear = 0;
  int set = 0;
};

// A lost play goes on with more moves, to learn how many were lacking. That changes nothing about the first attempt.
struct Trial {
  bool won = false;
  std::optional<int> movesNeeded;           // the least budget for this play; nothing if it was never won
  int movesLeft = 0, score = 0, coins = 0;  // of a win
  int missingPercent = 0;                   // of the goals, when the moves of a lost play ran out
  int budget = 0;
  // The automatic player's own records.
  std::optional<int> movesUsed;  // with those it bought, less those the board gave; nothing if the play didn't end
  int helped = 0;                // the hint's moves, outside lessons
  Faults faults;
};

// The simple player and the newcomer are given a few moves after a loss, once.
Trial PlayTrial(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy = {});
Trial PlayNewcomerTrial(engine::Headless& headless, int level, uint64_t seed);
// The automatic player buys moves until the level is won.
Trial PlayAutoTrial(engine::Headless& headless, int level, uint64_t seed, const TrialStrategy& strategy = {});

}  // namespace tools
