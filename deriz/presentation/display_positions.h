#pragma once

#include <vector>

#include "engine/core/math.h"

namespace deriz {

enum class EliminateSceneCorner { None = 0, TopLeft = 1, TopRight = 2, BottomLeft = 3, BottomRight = 4 };

// The positions where flights end, in the board's world. At first they are a plain row along the top of the screen, so
// that a level plays without a display. The display replaces them with its own.
struct DisplayPositions {
  DisplayPositions(engine::Vec2 view, int targetCount);

  // For anything that isn't a corner it returns the bottom left, where the screen's pixels begin.
  engine::Vec2 GetCornerPosition(EliminateSceneCorner corner) const;

  engine::Vec2 view;                  // the size of the world on the screen
  std::vector<engine::Vec3> targets;  // by slot
  engine::Vec3 moves;
  engine::Vec3 bonus;
};

}  // namespace deriz
