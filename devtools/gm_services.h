#pragma once

#include "frame/context.h"

namespace game {

// The hidden way into test mode. Nothing unlocks it yet.
class GMServices {
 public:
  explicit GMServices(Context& context) : context(context) {}
  virtual ~GMServices() = default;

  // What the settings page reports to the hidden unlock of the test mode.
  virtual void Sound() {}
  virtual void Music() {}
  virtual void Head() {}
  virtual void HeadClose() {}
  // Lets the unlock decide.
  virtual void IsOpen() {}

 protected:
  Context& context;
};

}  // namespace game
