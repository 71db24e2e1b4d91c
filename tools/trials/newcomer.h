#pragma once

#include <cstdint>
#include <optional>

#include "deriz/tools/simple_player.h"
#include "engine/core/random.h"

namespace tools {

// Plays like somebody in their first hour: any match in sight, preferably one that breaks something, and often a
// special piece instead.
class Newcomer {
 public:
  explicit Newcomer(uint64_t seed) : random(seed) {}

  // Chooses a move outside lessons. Returns none if the board has no move.
  std::optional<deriz::Move> Choose(deriz::LevelRun& run);

 private:
  bool Chance(int percent) { return random.Whole(0, 100) < percent; }

  engine::Random random;
};

}  // namespace tools
