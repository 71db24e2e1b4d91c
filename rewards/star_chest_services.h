#pragma once

#include "frame/context.h"

namespace game {

// The chest that stars fill.
class StarChestServices {
 public:
  explicit StarChestServices(Context& context) : context(context) {}
  virtual ~StarChestServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
