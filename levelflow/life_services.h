#pragma once

#include "frame/context.h"

namespace game {

// Lives: their refill over time, their cap and unlimited lives.
class LifeServices {
 public:
  explicit LifeServices(Context& context) : context(context) {}
  virtual ~LifeServices() = default;

  virtual void Init() {}

  int m_MaxLife = 5;

 protected:
  Context& context;
};

}  // namespace game
