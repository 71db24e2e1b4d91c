#pragma once

#include "frame/context.h"

namespace game {

// Runs purchases, one at a time.
class InAppPurchaseServices {
 public:
  explicit InAppPurchaseServices(Context& context) : context(context) {}
  virtual ~InAppPurchaseServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
