#pragma once

#include "frame/context.h"

namespace game {

// The daily rewards for watching videos.
class FreeAdvertisingServices {
 public:
  explicit FreeAdvertisingServices(Context& context) : context(context) {}
  virtual ~FreeAdvertisingServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
