// How collected pieces fill a chain of stages.
#pragma once

#include <span>
#include <vector>

namespace game {

// What a win has done to one stage.
struct CollectStep {
  bool operator==(const CollectStep&) const = default;
  bool Fills() const { return to >= target; }

  int index = 0;  // the stage's place in the chain
  int from = 0, to = 0, target = 0;
};

// Pours `gain` into the stage at `index`, which holds `num`, and the surplus into those after it. The last step is the
// stage that stays open, unless the chain is full; then the rest is lost.
std::vector<CollectStep> FillStages(std::span<const int> targets, int index, int num, int gain);

// How many pieces the stages have taken.
int TakenBy(std::span<const CollectStep> steps);

}  // namespace game
