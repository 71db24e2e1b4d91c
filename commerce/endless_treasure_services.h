#pragma once

#include "frame/context.h"

namespace game {

// The weekly chain of treasures.
class EndlessTreasureServices {
 public:
  explicit EndlessTreasureServices(Context& context) : context(context) {}
  virtual ~EndlessTreasureServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
