#pragma once

#include "frame/context.h"

namespace game {

// The daily rewards for watching videos. Not open yet.
class FreeAdvertisingServices {
 public:
  explicit FreeAdvertisingServices(Context& context) : context(context) {}
  virtual ~FreeAdvertisingServices() = default;

  virtual void Init() {}

  virtual bool IsTurnOn() { return false; }
  virtual void Open() {}
  virtual void TurnOn() {}

 protected:
  Context& context;
};

}  // namespace game
