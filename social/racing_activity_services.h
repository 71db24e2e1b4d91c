/*
 * Lets team race subclasses reach the context they were built with, and offers an empty Init to
 * override.
 */
#pragma once

#include "frame/context.h"

namespace game {

// The team race.
class RacingActivityServices {
 public:
  explicit RacingActivityServices(Context& context) : context(context) {}
  virtual ~RacingActivityServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
