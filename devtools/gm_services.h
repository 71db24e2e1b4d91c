#pragma once

#include "frame/context.h"

namespace game {

// The hidden way into test mode.
class GMServices {
 public:
  explicit GMServices(Context& context) : context(context) {}
  virtual ~GMServices() = default;

 protected:
  Context& context;
};

}  // namespace game
