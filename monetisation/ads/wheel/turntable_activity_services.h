#pragma once

#include "frame/context.h"

namespace game {

// The prize wheel. Not open yet.
class TurntableActivityServices {
 public:
  explicit TurntableActivityServices(Context& context) : context(context) {}
  virtual ~TurntableActivityServices() = default;

  virtual void Init() {}

  virtual bool IsPopUp() { return false; }
  virtual void PopUp() {}

 protected:
  Context& context;
};

}  // namespace game
