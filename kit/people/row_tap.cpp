#include "kit/people/row_tap.h"

#include <cmath>

#include "engine/ui/rect.h"
#include "frame/forms/ui_mgr.h"

namespace game {

constexpr engine::Vec2 kMaxTapDistance{100, 10};

void RowTap::OnPress(const engine::PointerEvent&) {
  m_IsButton = false;
  positionAtPress = Position();
}

void RowTap::OnRelease(const engine::PointerEvent&) {
  const engine::Vec2 moved = Position() - positionAtPress;
  m_IsButton = std::abs(moved.x) <= kMaxTapDistance.x && std::abs(moved.y) <= kMaxTapDistance.y;
}

void RowTap::OnTap(const engine::PointerEvent&) {
  Click();
  if (m_IsButton) tapped.Raise();
}

engine::Vec2 RowTap::Position() const {
  return {engine::PointIn(context.ui.GetTraCanvasTransfrom(), object).x, object.Parent()->Position().y};
}

}  // namespace game
