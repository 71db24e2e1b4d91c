#pragma once

#include "frame/context.h"

namespace game {

// The chest that won levels fill.
class LevelChestServices {
 public:
  explicit LevelChestServices(Context& context) : context(context) {}
  virtual ~LevelChestServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
