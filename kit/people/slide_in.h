#pragma once

#include "engine/core/object.h"

namespace game {

// How the rows of a list come in from the right, one after another.
struct TeamInfoEntranceData {
  float waitTime = 0;  // for each row above
  float time = 0;
  float springbackDistance = 0;  // where it turns, before it comes to rest at 0

  void Fields(auto& f) { f("entranceWait", waitTime), f("entranceTime", time), f("springback", springbackDistance); }
};

// `part` must rest at x = 0.
void SlideIn(engine::Object& part, int turn, const TeamInfoEntranceData& entrance);

}  // namespace game
