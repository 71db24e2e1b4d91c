#pragma once

#include "frame/context.h"

namespace game {

// The player's own rank and the top lists.
class LeaderboardServices {
 public:
  explicit LeaderboardServices(Context& context) : context(context) {}
  virtual ~LeaderboardServices() = default;

  virtual void Init() {}

  virtual void UpdateSelf() {}

 protected:
  Context& context;
};

}  // namespace game
