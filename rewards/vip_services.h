#pragma once

#include "frame/context.h"

namespace game {

// The paid side of the season pass.
class VipServices {
 public:
  explicit VipServices(Context& context) : context(context) {}
  virtual ~VipServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
