#pragma once

#include <cstdint>

namespace engine {

// Logic only ever advances by this much. Add up times with `kStepSeconds`: sums of the `float` drift.
inline constexpr int kStepsPerSecond = 60;
inline constexpr double kStepSeconds = 1.0 / kStepsPerSecond;
inline constexpr float kStep = 1.0f / kStepsPerSecond;

// Remaining time below this counts as none. Routines, tweens, clips and voices all count this way.
inline constexpr double kNoTime = 1e-4;

constexpr bool Reached(double elapsed, double moment) { return moment - elapsed < kNoTime; }

// The number of steps after which `seconds` are over: 30 for half a second, 0 for zero or less.
constexpr int64_t StepsFor(double seconds) {
  constexpr double kForever = 1e12;
  if (!(seconds >= kNoTime)) return 0;
  return static_cast<int64_t>(((seconds < kForever ? seconds : kForever) - kNoTime) * kStepsPerSecond) + 1;
}

}  // namespace engine
