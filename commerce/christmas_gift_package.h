#pragma once

#include "frame/context.h"

namespace game {

// Decides when the holiday pack is on offer.
class ChristmasGiftPackage {
 public:
  explicit ChristmasGiftPackage(Context& context) : context(context) {}
  virtual ~ChristmasGiftPackage() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
