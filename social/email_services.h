/*
 * Keeps the context by reference for mail service subclasses; the default Init does nothing.
 */
#pragma once

#include "frame/context.h"

namespace game {

// In-game mail.
class EmailServices {
 public:
  explicit EmailServices(Context& context) : context(context) {}
  virtual ~EmailServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
