#pragma once

#include "frame/context.h"

namespace engine {
class Rect;
}

namespace game {

// The part of the screen that is free of notches and rounded corners.
class ScreenSafeAreaServices {
 public:
  explicit ScreenSafeAreaServices(Context& context) : scene(context.scene) {}
  void Init() {}

  // The height of the safe area's top in the rectangle's own space, raised by half the bottom inset.
  float GetTopSafeArea(const engine::Rect& rectTransform, float Scale = 1) const;
  // The height of the bottom inset's middle in that space, plus the part of the rectangle above its pivot.
  float GetBottomSafeArea(const engine::Rect& rectTransform) const;

  // The top and the bottom inset in pixels.
  float GetTopSafeAreaYMax() const;
  float GetTopSafeAreaXMin() const;

 private:
  const engine::Scene& scene;
};

}  // namespace game
