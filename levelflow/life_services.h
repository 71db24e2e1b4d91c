#pragma once

#include "frame/context.h"

namespace game {

// Lives: their refill over time, their cap and unlimited lives.
class LifeServices {
 public:
  explicit LifeServices(Context& context) : context(context) {}
  virtual ~LifeServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
