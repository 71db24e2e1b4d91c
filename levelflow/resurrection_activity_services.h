#pragma once

#include "frame/context.h"

namespace game {

// The pack offered beside a continue.
class ResurrectionActivityServices {
 public:
  explicit ResurrectionActivityServices(Context& context) : context(context) {}
  virtual ~ResurrectionActivityServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
