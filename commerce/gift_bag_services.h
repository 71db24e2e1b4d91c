#pragma once

#include "frame/context.h"

namespace game {

// The one slot that the timed packs share.
class GiftBagServices {
 public:
  explicit GiftBagServices(Context& context) : context(context) {}
  virtual ~GiftBagServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
