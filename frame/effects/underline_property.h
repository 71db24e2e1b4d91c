#pragma once

#include "engine/core/math.h"

namespace game {

// The look and position of a line under a text.
struct UnderlineProperty {
  engine::Color color;
  engine::Vec3 position;
  float width = 0, height = 0;
  engine::Vec2 privot;
};

}  // namespace game
