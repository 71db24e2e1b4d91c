#pragma once

#include "frame/context.h"

namespace game {

// The streak challenge.
class MagmaActivityServices {
 public:
  explicit MagmaActivityServices(Context& context) : context(context) {}
  virtual ~MagmaActivityServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
