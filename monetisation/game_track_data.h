#pragma once

#include "frame/context.h"

namespace game {

// The counters and dates that analytics keep about a player.
class GameTrackData {
 public:
  explicit GameTrackData(Context& context) : context(context) {}
  virtual ~GameTrackData() = default;

 protected:
  Context& context;
};

}  // namespace game
