#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// A path through the plane, evaluated at a share from 0 to 1.
class Path {
 public:
  // Through all points, at constant speed.
  static Path Polyline(std::vector<Vec3> points);
  static Path CatmullRom(std::span<const Vec3> points);
  // From the first point to the last, drawn towards the others; the share is the curve's parameter.
  static Path Bezier(std::vector<Vec3> points);

  Vec3 operator()(float share) const;

 private:
  std::vector<Vec3> points;
  std::vector<float> distances;  // from the start to each point; empty for a Bezier curve
};

}  // namespace engine
