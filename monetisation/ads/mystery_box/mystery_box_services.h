#pragma once

#include "frame/context.h"

namespace game {

// The box that a video opens. Not open yet.
class MysteryBoxServices {
 public:
  explicit MysteryBoxServices(Context& context) : context(context) {}
  virtual ~MysteryBoxServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }

  bool Popup = false;
  int OneLogin = 0;  // 1 once the box has popped up in this run

 protected:
  Context& context;
};

}  // namespace game
