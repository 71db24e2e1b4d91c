#pragma once

#include "frame/context.h"

namespace game {

// Decides when the pack of the week is on offer.
class SpecialGiftBagServices {
 public:
  explicit SpecialGiftBagServices(Context& context) : context(context) {}
  virtual ~SpecialGiftBagServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
