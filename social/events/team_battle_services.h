#pragma once

#include "frame/context.h"

namespace game {

// The server calls of the team war.
class TeamBattleServices {
 public:
  explicit TeamBattleServices(Context& context) : context(context) {}
  virtual ~TeamBattleServices() = default;

 protected:
  Context& context;
};

}  // namespace game
