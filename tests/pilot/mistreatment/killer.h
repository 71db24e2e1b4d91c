#pragma once

#include "engine/core/random.h"
#include "tests/pilot/mistreatment/witness.h"

namespace pilot {

// Kills this process, as a phone would: nothing of the game runs on the way out. Only the ledger is written.
//
// A random time would hardly ever fall into a claim. So the killer counts down a few commits or steps, which are its
// fuse. It lights the fuse by itself during the start, or when something is at stake.
class Killer {
 public:
  Killer(Witness& witness, engine::Random& dice, const engine::Clock& clock);

  // Does nothing if a fuse is already burning.
  void LightFuse();
  // The next start comes some seconds later, or some hours.
  [[noreturn]] void Kill(std::string_view moment);

 private:
  void Burn(std::optional<int>& fuse, std::string_view moment);

  Witness& witness;
  engine::Random& dice;
  const engine::Clock& clock;
  int stakesToLive = 0;
  std::optional<int> commitsLeft, stepsLeft;
  std::vector<engine::Hold> listening;
};

}  // namespace pilot
