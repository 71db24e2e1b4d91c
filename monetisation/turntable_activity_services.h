#pragma once

#include "frame/context.h"

namespace game {

// The prize wheel.
class TurntableActivityServices {
 public:
  explicit TurntableActivityServices(Context& context) : context(context) {}
  virtual ~TurntableActivityServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
