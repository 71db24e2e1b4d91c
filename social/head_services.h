#pragma once

#include "frame/context.h"

namespace game {

// The player's avatar and name.
class HeadServices {
 public:
  explicit HeadServices(Context& context) : context(context) {}
  virtual ~HeadServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
