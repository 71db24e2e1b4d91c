#include "engine/draw/distance_field.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float kFar = 1e9f;

// Squared distances to the nearest seed, by lower envelopes of parabolas (Felzenszwalb and Huttenlocher).
class Distances {
 public:
  Distances(int width, int height, float start)
      : width(width),
        height(height),
        squares(static_cast<size_t>(width) * height, start),
        line(std::max(width, height)),
        apexes(line.size()),
        borders(line.size() + 1) {}

  void Seed(int x, int y, float square) { squares[y * width + x] = square; }
  float At(int x, int y) const { return std::sqrt(squares[y * width + x]); }

  void Spread() {
    for (int x = 0; x < width; ++x) SpreadAlong(&squares[x], width, height);
    for (int y = 0; y < height; ++y) SpreadAlong(&squares[y * width], 1, width);
  }

 private:
  void SpreadAlong(float* first, int stride, int count) {
    for (int i = 0; i < count; ++i) line[i] = first[i * stride];
    const auto crossing = [&](int a, int b) { return (line[a] - line[b] + (a * a - b * b)) / (2 * (a - b)); };
    int last = 0;
    apexes[0] = 0;
    borders[0] = -INFINITY;
    for (int i = 1; i < count; ++i) {
      while (crossing(i, apexes[last]) <= borders[last]) --last;
      borders[last + 1] = crossing(i, apexes[last]);
      apexes[++last] = i;
    }
    for (int i = 0, k = 0; i < count; ++i) {
      while (k < last && borders[k + 1] < i) ++k;
      first[i * stride] = line[apexes[k]] + (i - apexes[k]) * (i - apexes[k]);
    }
  }

  int width, height;
  std::vector<float> squares, line;
  std::vector<int> apexes;
  std::vector<float> borders;
};

}  // namespace

Bitmap DistanceField(const Bitmap& coverage, float weight) {
  constexpr int kFine = kDistanceSampling;
  const auto coarse = [](int fine) { return (fine + kFine - 1) / kFine + 2 * kDistanceReach; };
  Bitmap field(coarse(coverage.width), coarse(coverage.height), 1);

  Distances toInk(field.width * kFine, field.height * kFine, kFar);
  Distances toPaper(field.width * kFine, field.height * kFine, 0);
  for (int y = 0; y < coverage.height; ++y) {
    for (int x = 0; x < coverage.width; ++x) {
      const int ink = *coverage.At(x, y);
      if (ink == 0) continue;
      // A pixel that is partly covered tells how far from its centre the edge runs.
      const float depth = ink / 255.0f - 0.5f;
      const int seedX = x + kDistanceReach * kFine, seedY = y + kDistanceReach * kFine;
      toInk.Seed(seedX, seedY, depth < 0 ? depth * depth : 0);
      toPaper.Seed(seedX, seedY, ink == 255 ? kFar : depth > 0 ? depth * depth : 0);
    }
  }
  toInk.Spread();
  toPaper.Spread();

  for (int y = 0; y < field.height; ++y) {
    for (int x = 0; x < field.width; ++x) {
      float sum = 0;
      for (int i = 0; i < kFine * kFine; ++i) {
        const int fineX = x * kFine + i % kFine, fineY = y * kFine + i / kFine;
        sum += toPaper.At(fineX, fineY) - toInk.At(fineX, fineY);
      }
      const float inside = sum / (kFine * kFine * kFine) + weight;
      *field.At(x, y) = std::lround(std::clamp((inside + kDistanceReach) / kDistanceRange, 0.0f, 1.0f) * 255);
    }
  }
  return field;
}

}  // namespace engine
