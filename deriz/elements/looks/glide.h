#pragma once

#include "engine/core/math.h"

namespace deriz {

// A number on its way from one value to another. It is worked out when it is drawn, and costs nothing in a step.
class Glide {
 public:
  void Set(float value) { from = to = value; }
  void To(float value, double now, double seconds) {
    from = At(now);
    to = value;
    start = now;
    length = seconds;
  }
  float At(double now) const {
    return now >= start + length ? to : engine::Lerp(from, to, static_cast<float>((now - start) / length));
  }

 private:
  float from = 0, to = 0;
  double start = 0, length = 0;
};

}  // namespace deriz
