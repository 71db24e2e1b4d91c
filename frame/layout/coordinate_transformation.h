#pragma once

#include "engine/core/math.h"

namespace engine {
class Rect;
}

// Where one rectangle is seen from another.
namespace game::CoordinateTransformation {

// The point of `at` under the pivot of `from`.
engine::Vec2 CalPositionAt(const engine::Rect& from, const engine::Rect& at);
// Whether its pivot is on the screen.
bool IsVisibleFrom(const engine::Rect& from);

// The shifts that bring `from` back onto the canvas, whose middle is the origin of `at`; 0 if it is on it.
float DeviationOutViewHorizontal(const engine::Rect& from, const engine::Rect& at);
// To decide whether it sticks out, `v2.x` is added to its top and `v2.y` to its bottom.
float DeviationOutViewVertical(const engine::Rect& from, const engine::Rect& at, engine::Vec2 v2 = {});

// Its width and height, never negative.
engine::Vec2 Distance(const engine::Rect& from);
// The height of its bottom edge in `at`, plus the part of `at` above that one's pivot.
float DistanceBottom(const engine::Rect& from, const engine::Rect& at);

}  // namespace game::CoordinateTransformation
