#pragma once

#include "frame/context.h"

namespace game {

// The player's team, its chat and its exchange of lives.
class TeamServices {
 public:
  explicit TeamServices(Context& context) : context(context) {}
  virtual ~TeamServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
