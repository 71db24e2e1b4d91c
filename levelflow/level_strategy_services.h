#pragma once

#include "frame/context.h"

namespace game {

// Eases or hardens the newest level by rules.
class LevelStrategyServices {
 public:
  explicit LevelStrategyServices(Context& context) : context(context) {}
  virtual ~LevelStrategyServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
