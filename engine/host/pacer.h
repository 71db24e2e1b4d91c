#pragma once

#include <algorithm>
#include <cmath>

#include "engine/core/step.h"

namespace engine {

// Turns the time between frames into whole steps.
class Pacer {
 public:
  struct Due {
    int steps = 0;
    double dropped = 0;  // seconds that no step will cover
  };

  Due After(double seconds, float speed) {
    // A display's frame lasts one step, give or take some jitter. Without `kJitter`, some frames would have no step and
    // others two.
    owed += seconds;
    const double ticks = std::floor(owed * kStepsPerSecond + kJitter);
    owed -= ticks * kStepSeconds;
    const double served = speed > 0 ? std::min(ticks, kMaxCatchUp) : 0;
    stepsOwed += served * speed;
    const int steps = static_cast<int>(stepsOwed);
    stepsOwed -= steps;
    return {steps, (ticks - served) * kStepSeconds};
  }

  double SecondsToNextStep() const { return kStepSeconds - owed; }

 private:
  static constexpr double kMaxCatchUp = 5;
  static constexpr double kJitter = 0.25;

  double owed = 0, stepsOwed = 0;
};

}  // namespace engine
