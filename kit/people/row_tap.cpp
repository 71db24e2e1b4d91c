#include "kit/people/row_tap.h"

#include <cmath>

#include "engine/ui/rect.h"
#include "frame/forms/ui_mgr.h"

namespace game {

constexpr engine::Vec2 kFarthestTap{100, 10};

void RowTap::OnPress(const engine::PointerEvent&) {
  m_IsButton = false;
  placeAtPress = Place();
}

void RowTap::OnRelease(const engine::PointerEvent&) {
  const engine::Vec2 moved = Place() - placeAtPress;
  m_IsButton = std::abs(moved.x) <= kFarthestTap.x && std::abs(moved.y) <= kFarthestTap.y;
}

void RowTap::OnTap(const engine::PointerEvent&) {
  Click();
  if (m_IsButton) tapped.Raise();
}

engine::Vec2 RowTap::Place() const {
  return {engine::PointIn(context.ui.GetTraCanvasTransfrom(), object).x, object.Parent()->Position().y};
}

}  // namespace game
