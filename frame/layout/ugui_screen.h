#pragma once

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {
class Canvas;
class Scene;
}  // namespace engine

namespace game {

// The canvas on which all forms stand, and its size in canvas units.
class UGUIScreen {
 public:
  // Finds and measures it. Without one, the size stays zero.
  void GetUGUIScreen(const engine::Scene& scene);

  engine::Ref<engine::Canvas> UGUICanvas;
  engine::Vec2 UGUIScreenSize;
};

}  // namespace game
