#pragma once

#include "frame/context.h"

namespace game {

// The balloon race.
class HotAirBalloonScervices {
 public:
  explicit HotAirBalloonScervices(Context& context) : context(context) {}
  virtual ~HotAirBalloonScervices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
