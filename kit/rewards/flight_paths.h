#pragma once

#include "engine/core/math.h"

namespace game {

// The point at `t`, from 0 to 1, of a way that bends towards `middle`.
constexpr engine::Vec2 OnArc(engine::Vec2 start, engine::Vec2 middle, engine::Vec2 target, float t) {
  return engine::Lerp(engine::Lerp(start, middle, t), engine::Lerp(middle, target, t), t);
}

}  // namespace game
