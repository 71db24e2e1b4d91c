#pragma once

#include "frame/context.h"

namespace game {

// The server's groups of competing players.
class GroupServices {
 public:
  explicit GroupServices(Context& context) : context(context) {}
  virtual ~GroupServices() = default;

 protected:
  Context& context;
};

}  // namespace game
