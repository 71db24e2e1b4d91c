#pragma once

#include "deriz/rules/react_info.h"
#include "deriz/rules/rule_host.h"

namespace deriz {

class EliminateSpawn;

// Steers what the spawners make, so that a level turns out as hard as the host wants it. A level without a planner
// leaves its pieces to chance.
class Planner {
 public:
  virtual ~Planner() = default;

  // Whether pieces are to follow a plan.
  virtual bool IsEnabled() const = 0;
  virtual ShapeState JudgeShape(const EliminateReactInfo& match) = 0;
  // The chance that the spawner repeats its last colour; 0 or less for no opinion.
  virtual float SpawnSameTypeRate(const EliminateSpawn& spawner) const = 0;
  // Plans anew, at the end of a step in which that was asked for.
  virtual void Rehearsal() = 0;
  // So many more of this special piece are wanted.
  virtual void ChangePropCount(EliminateItemType propType, int change) = 0;
  // A plain match was made.
  virtual void ChangeDerizCount() = 0;
};

// A level's luck with the planner. Drawn before anything else, whether or not there is a planner.
struct StrategyDraws {
  float dynamicStrategyPropGenerateRate;
  float dynamicStrategyPropGenerateSubRate;
  float dynamicStrategyPropGenerateLevelDifficultyRate;
};

}  // namespace deriz
