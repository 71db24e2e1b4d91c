#pragma once

#include "frame/context.h"

namespace game {

// The way from a finished level back to the map.
class HomeScreenProcessServices {
 public:
  explicit HomeScreenProcessServices(Context& context) : context(context) {}
  virtual ~HomeScreenProcessServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
