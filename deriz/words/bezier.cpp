#include "deriz/words/bezier.h"

#include <algorithm>

namespace deriz {
namespace {

// Plain products give the same result on every machine, which std::pow does not promise.
float Power(float base, int exponent) {
  float product = 1;
  for (int i = 0; i < exponent; ++i) product *= base;
  return product;
}

}  // namespace

std::vector<int> CountPascalTriangle(int length) {
  std::vector<int> row(std::max(length, 0), 1);
  for (int last = 1; last < length - 1; ++last) {
    for (int k = last; k > 0; --k) row[k] += row[k - 1];
  }
  return row;
}

engine::Vec2 GetBesierPoint(std::span<const engine::Vec2> pathPoints, float rate) {
  return GetBesierPoint(CountPascalTriangle(std::ssize(pathPoints)), pathPoints, rate);
}

engine::Vec2 GetBesierPoint(std::span<const int> pascalTriangle, std::span<const engine::Vec2> pathPoints, float rate) {
  const int degree = std::ssize(pathPoints) - 1;
  engine::Vec2 point;
  for (int i = 0; i <= degree; ++i) {
    point += pathPoints[i] * (pascalTriangle[i] * Power(rate, i) * Power(1 - rate, degree - i));
  }
  return point;
}

}  // namespace deriz
