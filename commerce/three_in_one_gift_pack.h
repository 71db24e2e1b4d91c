#pragma once

#include "frame/context.h"

namespace game {

// Decides when the three packs are on offer.
class ThreeInOneGiftPack {
 public:
  explicit ThreeInOneGiftPack(Context& context) : context(context) {}
  virtual ~ThreeInOneGiftPack() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
