#pragma once

#include "frame/context.h"

namespace game {

// The offer that removes advertisements.
class RemoveAdsServices {
 public:
  explicit RemoveAdsServices(Context& context) : context(context) {}
  virtual ~RemoveAdsServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
