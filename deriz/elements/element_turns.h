#pragma once

#include <vector>

#include "deriz/manager/turn_state.h"
#include "engine/core/hold.h"

namespace deriz {

class LevelRun;

// Gives the objects and elements of the current page their turn in every move.
class ElementTurns {
 public:
  explicit ElementTurns(LevelRun& run);

  void Update();

 private:
  void Spread(const TurnState::TypeSet& destroyedTypes);

  LevelRun& run;
  std::vector<engine::Hold> subscriptions;
};

}  // namespace deriz
