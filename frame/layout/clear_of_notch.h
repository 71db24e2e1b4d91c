#pragma once

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/ui/rect.h"

namespace game {

// How much of the canvas a notch takes at its upper edge.
inline float NotchHeight(const engine::Scene& scene) {
  return static_cast<float>(scene.screen.unsafe.top) / engine::PixelsPerCanvasUnit(scene);
}

// Lowers the upper edge of a rectangle that stretches over the screen's height by as much as a notch takes.
class ClearOfNotch : public engine::Component {
 public:
  using Component::Component;

  void Create() override {
    engine::Rect& own = engine::Rect::Of(object);
    own.SetOffsets(own.OffsetMin(), own.OffsetMax() - engine::Vec2{0, NotchHeight(scene)});
  }
};

}  // namespace game
