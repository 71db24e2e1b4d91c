#pragma once

#include "frame/context.h"

namespace game {

// Carries a level into the match game and its outcome back.
class EliminateServices {
 public:
  explicit EliminateServices(Context& context) : context(context) {}
  virtual ~EliminateServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
