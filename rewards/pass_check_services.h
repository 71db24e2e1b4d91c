/*
 * Stores a reference to the context for season pass subclasses, which override Init if they have
 * anything to set up.
 */
#pragma once

#include "frame/context.h"

namespace game {

// The season pass.
class PassCheckServices {
 public:
  explicit PassCheckServices(Context& context) : context(context) {}
  virtual ~PassCheckServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
