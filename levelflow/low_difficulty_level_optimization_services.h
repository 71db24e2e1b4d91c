#pragma once

#include "frame/context.h"

namespace game {

// Extra moves for players who only just win.
class LowDifficultyLevelOptimizationServices {
 public:
  explicit LowDifficultyLevelOptimizationServices(Context& context) : context(context) {}
  virtual ~LowDifficultyLevelOptimizationServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
