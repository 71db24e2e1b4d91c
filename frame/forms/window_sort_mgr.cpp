#include "frame/forms/window_sort_mgr.h"

#include "engine/ui/canvas.h"
#include "frame/forms/sorting.h"

namespace game {

void WindowSortMgr::Init() {
  selfCanvas = object.Need<engine::Canvas>();
  canvasOrders.clear();
  for (engine::Canvas* canvas : object.All<engine::Canvas>()) canvasOrders.emplace_back(canvas, canvas->order);
}

void WindowSortMgr::UpdateSortingLayer(bool isForce) {
  if (!selfCanvas && !isForce) Init();
  if (!selfCanvas) return;

  const int windowOrder = selfCanvas->order;
  for (const auto& [canvas, distance] : canvasOrders) {
    if (canvas && canvas != selfCanvas) canvas->order = windowOrder + distance;
  }
  for (engine::Drawable* renderer : object.All<engine::Drawable>()) {
    if (HasOwnOrder(*renderer)) renderer->order += windowOrder;
  }
}

}  // namespace game
