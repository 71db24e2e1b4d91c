#pragma once

#include "frame/context.h"

namespace game {

// The win ladder with its three stages.
class ThirdOrderActivityServices {
 public:
  explicit ThirdOrderActivityServices(Context& context) : context(context) {}
  virtual ~ThirdOrderActivityServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
