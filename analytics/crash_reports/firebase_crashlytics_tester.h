#pragma once

#include <stdexcept>

#include "engine/core/component.h"

namespace game {

// Throws in its first step and then about once a second, to try the crash reports. Put it on any object.
class FirebaseCrashlyticsTester : public engine::Component {
 public:
  using Component::Component;

  void Update() override {
    if (quietSteps-- > 0) return;
    quietSteps = 60;
    throw std::runtime_error("test exception please ignore");
  }

 private:
  int quietSteps = 0;
};

}  // namespace game
