#pragma once

#include <cstdint>

namespace engine {

// A stream of random numbers that is the same on every machine (SplitMix64). Every call draws exactly once.
class Random {
 public:
  explicit Random(uint64_t seed) : state(seed) {}

  // 64 random bits, e.g. to seed another stream.
  uint64_t Bits() {
    uint64_t z = state += 0x9E3779B97F4A7C15;
    z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
    z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
    return z ^ (z >> 31);
  }

  // `from` if the range is empty.
  int Whole(int from, int below) {
    const uint64_t bits = Bits() >> 32;
    if (below <= from) return from;
    const auto count = static_cast<uint64_t>(int64_t{below} - from);
    return static_cast<int>(from + static_cast<int64_t>(bits * count >> 32));
  }

  // Both ends are included.
  float Real(float from, float to) {
    const double share = static_cast<double>(Bits() >> 40) / 0xFFFFFF;
    return static_cast<float>(from + (static_cast<double>(to) - from) * share);
  }

 private:
  uint64_t state;
};

}  // namespace engine
