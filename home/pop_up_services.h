#pragma once

#include "frame/context.h"

namespace game {

// The home screen's queue of pop-ups.
class PopUpServices {
 public:
  explicit PopUpServices(Context& context) : context(context) {}
  virtual ~PopUpServices() = default;

  virtual void Init() {}
  virtual void NextPopUp() {}

 protected:
  Context& context;
};

}  // namespace game
