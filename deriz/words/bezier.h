#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace deriz {

// The row of Pascal's triangle that has `length` entries.
std::vector<int> CountPascalTriangle(int length);

// The point at `rate` of the curve with these control points; beyond 0 and 1 the curve goes on.
engine::Vec2 GetBesierPoint(std::span<const engine::Vec2> pathPoints, float rate);
// The same for callers that keep the row for their number of points.
engine::Vec2 GetBesierPoint(std::span<const int> pascalTriangle, std::span<const engine::Vec2> pathPoints, float rate);

}  // namespace deriz
