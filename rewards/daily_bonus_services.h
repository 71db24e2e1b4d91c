/*
 * Gives sign-in services a shared context, kept by reference and open to subclasses, and an Init
 * that does nothing by default.
 */
#pragma once

#include "frame/context.h"

namespace game {

// The sign-in calendar.
class DailyBonusServices {
 public:
  explicit DailyBonusServices(Context& context) : context(context) {}
  virtual ~DailyBonusServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
