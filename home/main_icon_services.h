#pragma once

#include "frame/context.h"

namespace game {

// Plays the entrances' animations on the way back to the map.
class MainIconServices {
 public:
  explicit MainIconServices(Context& context) : context(context) {}
  virtual ~MainIconServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
