#pragma once

#include <utility>
#include <vector>

#include "engine/core/object.h"

namespace engine {
class Canvas;
}

namespace game {

// Keeps the canvases inside a window at their distances above the window's own.
class WindowSortMgr : public engine::Component {
 public:
  using Component::Component;

  // Notes the current orders as those distances.
  void Init();
  // Also raises the window's renderers by its order, at every call. Forced, it does nothing before `Init`.
  void UpdateSortingLayer(bool isForce);
  void ForceUpdateSortingOrder() { UpdateSortingLayer(false); }

 private:
  engine::Ref<engine::Canvas> selfCanvas;
  std::vector<std::pair<engine::Ref<engine::Canvas>, int>> canvasOrders;
};

}  // namespace game
