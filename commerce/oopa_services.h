#pragma once

#include "frame/context.h"

namespace game {

// Delivers purchases that the store reports late.
class OOPAServices {
 public:
  explicit OOPAServices(Context& context) : context(context) {}
  virtual ~OOPAServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
