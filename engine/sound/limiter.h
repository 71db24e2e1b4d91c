#pragma once

#include <array>
#include <cstddef>
#include <span>

namespace engine {

// Turns a mix down shortly before a peak that would be cut off, and up again soon after. Its output is delayed by
// `kLookahead`.
class Limiter {
 public:
  static constexpr size_t kLookahead = 256;  // pairs, about 6 ms
  static constexpr float kHighestPeak = 0.89f;

  Limiter() {
    allowed.fill(1);
    gains.fill(1);
  }

  void Limit(std::span<float> pairs);

 private:
  static constexpr size_t kBlock = 32;

  std::array<float, kLookahead / kBlock + 1> allowed;  // what the loudest peak of each block allows
  size_t block = 0;
  float gain = 1;
  std::array<float, kLookahead> gains;  // their mean is applied, which makes a ramp of each step
  double sum = kLookahead;
  std::array<float, 2 * kLookahead> delayed{};
  size_t next = 0;
};

}  // namespace engine
