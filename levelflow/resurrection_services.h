#pragma once

#include "frame/context.h"

namespace game {

// Counts the losses in a row on new levels.
class ResurrectionServices {
 public:
  explicit ResurrectionServices(Context& context) : context(context) {}
  virtual ~ResurrectionServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
