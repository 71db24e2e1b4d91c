// How collected pieces fill a chain of stages.
#pragma once

#include <span>
#include <vector>

namespace game {

// What a win has done to one stage.
struct CollectStep {
  bool operator==(const CollectStep&) const = default;
  bool Fills() const { return to >= target; }

  int index = 0;  // the stage's position in the chain
  int from = 0, to = 0, target = 0;
};

// Adds `gain` to the stage at `index`, which holds `num`, and the surplus to the stages after it. The last step is that
// of the stage that stays open. If the whole chain is full, the rest is lost.
std::vector<CollectStep> FillStages(std::span<const int> targets, int index, int num, int gain);

// How many pieces the stages have taken.
int TakenBy(std::span<const CollectStep> steps);

}  // namespace game
