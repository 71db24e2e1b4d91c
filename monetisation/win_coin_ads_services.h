#pragma once

#include "frame/context.h"

namespace game {

// Coins for a video after a win.
class WinCoinADSServices {
 public:
  explicit WinCoinADSServices(Context& context) : context(context) {}
  virtual ~WinCoinADSServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
