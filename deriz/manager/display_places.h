#pragma once

#include <array>
#include <vector>

#include "engine/core/math.h"

namespace deriz {

// Where flights end, in the board's world. They begin as a plain row along the top of the screen, so that a level
// plays without a display; the display writes its own places over them.
struct DisplayPlaces {
  // `view` is the size of the world on the screen.
  DisplayPlaces(engine::Vec2 view, int targetCount);

  std::vector<engine::Vec3> targets;  // by slot
  engine::Vec3 moves;
  engine::Vec3 bonus;
  engine::Vec3 bottomLeft, topRight;  // of the screen
};

}  // namespace deriz
