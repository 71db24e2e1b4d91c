#pragma once

#include "frame/context.h"

namespace game {

// The box that a video opens.
class MysteryBoxServices {
 public:
  explicit MysteryBoxServices(Context& context) : context(context) {}
  virtual ~MysteryBoxServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
