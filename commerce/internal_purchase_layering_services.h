#pragma once

#include "frame/context.h"

namespace game {

// Sorts payers into price tiers.
class InternalPurchaseLayeringServices {
 public:
  explicit InternalPurchaseLayeringServices(Context& context) : context(context) {}
  virtual ~InternalPurchaseLayeringServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
