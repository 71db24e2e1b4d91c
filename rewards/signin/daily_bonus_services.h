#pragma once

#include "frame/context.h"

namespace game {

// The sign-in calendar. Not open yet.
class DailyBonusServices {
 public:
  explicit DailyBonusServices(Context& context) : context(context) {}
  virtual ~DailyBonusServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }

 protected:
  Context& context;
};

}  // namespace game
