#pragma once

#include "frame/context.h"

namespace game {

// The weekly win streak.
class WinStreakServices {
 public:
  explicit WinStreakServices(Context& context) : context(context) {}
  virtual ~WinStreakServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
