#pragma once

#include <utility>
#include <vector>

#include "engine/core/object.h"

namespace engine {
class Canvas;
}

namespace game {

// Keeps the sorting orders of the canvases inside a window at fixed distances above the window's own.
class WindowSortMgr : public engine::Component {
 public:
  using Component::Component;

  // Takes the current orders as those distances.
  void Init();
  // Also raises the window's renderers by its order, at every call. With `isForce`, it does nothing before `Init`.
  void UpdateSortingLayer(bool isForce);
  void ForceUpdateSortingOrder() { UpdateSortingLayer(false); }

 private:
  engine::Ref<engine::Canvas> selfCanvas;
  std::vector<std::pair<engine::Ref<engine::Canvas>, int>> canvasOrders;
};

}  // namespace game
