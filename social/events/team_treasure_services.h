#pragma once

#include "frame/context.h"

namespace game {

// The server calls of the team race.
class TeamTreasureServices {
 public:
  explicit TeamTreasureServices(Context& context) : context(context) {}
  virtual ~TeamTreasureServices() = default;

 protected:
  Context& context;
};

}  // namespace game
