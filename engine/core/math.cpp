#include "engine/core/math.h"

#include <algorithm>

#include "engine/core/step.h"

namespace engine {

Vec2 Turned(Vec2 v, float degrees) { return Affine::From({}, degrees, {1, 1}).Direction(v); }

float AngleOf(Vec2 direction) { return std::atan2(direction.y, direction.x) / kRadiansPerDegree; }

float SmoothDamp(float from, float to, float& speed, float smoothTime) {
  const float stiffness = 2 / std::max(smoothTime, 1e-4f);
  const float decay = std::exp(-stiffness * kStep);
  const float gap = from - to;
  const float drift = (speed + stiffness * gap) * kStep;
  const float next = to + (gap + drift) * decay;
  speed = (speed - stiffness * drift) * decay;
  if ((to > from) != (next > to)) return next;
  speed = 0;  // it would have passed the target
  return to;
}

Affine Affine::From(Vec2 position, float degrees, Vec2 scale) {
  if (degrees == 0) return {{scale.x, 0}, {0, scale.y}, position};
  const float cos = std::cos(degrees * kRadiansPerDegree);
  const float sin = std::sin(degrees * kRadiansPerDegree);
  return {Vec2{cos, sin} * scale.x, Vec2{-sin, cos} * scale.y, position};
}

Affine Affine::Inverse() const {
  const float area = Cross(xAxis, yAxis);
  if (area == 0) return {{}, {}, {}};
  Affine inverse{Vec2{yAxis.y, -xAxis.y} / area, Vec2{-yAxis.x, xAxis.x} / area, {}};
  inverse.origin = -inverse.Direction(origin);
  return inverse;
}

}  // namespace engine
