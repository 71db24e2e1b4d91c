#include "features/collection/collect_stages.h"

#include <algorithm>

namespace game {

std::vector<CollectStep> FillStages(std::span<const int> targets, int index, int num, int gain) {
  std::vector<CollectStep> steps;
  for (; index < std::ssize(targets); ++index, num = 0) {
    const int taken = std::min(gain, targets[index] - num);
    gain -= taken;
    if (!steps.emplace_back(CollectStep{index, num, num + taken, targets[index]}).Fills()) break;
  }
  return steps;
}

int TakenBy(std::span<const CollectStep> steps) {
  int taken = 0;
  for (const CollectStep& step : steps) taken += step.to - step.from;
  return taken;
}

}  // namespace game
