#pragma once

#include "frame/context.h"

namespace game {

// The starter pack.
class BeginnerPackServices {
 public:
  explicit BeginnerPackServices(Context& context) : context(context) {}
  virtual ~BeginnerPackServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
