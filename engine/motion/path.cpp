#include "engine/motion/path.h"

#include <algorithm>

namespace engine {

Path Path::Polyline(std::vector<Vec3> points) {
  Path path;
  path.points = std::move(points);
  for (size_t i = 0; i < path.points.size(); ++i) {
    path.distances.push_back(i == 0 ? 0 : path.distances.back() + Distance(path.points[i - 1], path.points[i]));
  }
  return path;
}

Path Path::CatmullRom(std::span<const Vec3> points) {
  constexpr int kPiecesPerSpan = 16;
  std::vector<Vec3> fine;
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    const Vec3 a = points[i == 0 ? 0 : i - 1], b = points[i], c = points[i + 1];
    const Vec3 d = points[std::min(i + 2, points.size() - 1)];
    for (int piece = 0; piece < kPiecesPerSpan; ++piece) {
      const float t = static_cast<float>(piece) / kPiecesPerSpan;
      fine.push_back(b + ((c - a) + ((a * 2 - b * 5 + c * 4 - d) + (b * 3 - a - c * 3 + d) * t) * t) * (t / 2));
    }
  }
  if (!points.empty()) fine.push_back(points.back());
  return Polyline(std::move(fine));
}

Path Path::Bezier(std::vector<Vec3> points) {
  Path path;
  path.points = std::move(points);
  return path;
}

Vec3 Path::operator()(float share) const {
  if (points.empty()) return {};
  if (share <= 0) return points.front();
  if (share >= 1) return points.back();
  if (distances.empty()) {
    std::vector<Vec3> blend = points;
    for (size_t left = blend.size() - 1; left > 0; --left) {
      for (size_t i = 0; i < left; ++i) blend[i] = Lerp(blend[i], blend[i + 1], share);
    }
    return blend[0];
  }
  const float distance = share * distances.back();
  const size_t next = std::ranges::upper_bound(distances, distance) - distances.begin();
  if (next == points.size()) return points.back();
  return Lerp(points[next - 1], points[next],
              (distance - distances[next - 1]) / (distances[next] - distances[next - 1]));
}

}  // namespace engine
