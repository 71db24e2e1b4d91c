#include "kit/pager/main_ui_scroll_rect_inside_ctrl.h"

#include "engine/core/object.h"
#include "kit/pager/scroll_rect_base.h"

namespace game {

void MainUIScrollRectInsideCtrl::Create() {
  thisScrollRect = object.Need<ScrollRectBase>();
  anotherScrollRect = object.Parent()->Above<ScrollRectBase>();
}

bool MainUIScrollRectInsideCtrl::PagerTakesDrags() const {
  return anotherScrollRect && anotherScrollRect->GetUseDrag();
}

ScrollRectBase& MainUIScrollRectInsideCtrl::Winner() const {
  return thisScrollRect->enabled ? *thisScrollRect : *anotherScrollRect;
}

void MainUIScrollRectInsideCtrl::OnBeginDrag(const engine::PointerEvent&) {
  if (PagerTakesDrags()) anotherScrollRect->enabled = false;
}

void MainUIScrollRectInsideCtrl::OnDrag(const engine::PointerEvent& event) {
  if (!PagerTakesDrags()) return;
  if (std::exchange(bFirstDrag, false)) {
    // The whole way: a single step of a slow finger may point anywhere.
    const engine::Vec2 way = event.position - event.pressPosition;
    const bool sideways = std::abs(way.x) > std::abs(way.y);
    thisScrollRect->enabled = sideways != thisIsUpAndDown;
    anotherScrollRect->enabled = !thisScrollRect->enabled;
    Winner().OnBeginDragInternal(event);
  }
  Winner().OnDragInternal(event);
}

void MainUIScrollRectInsideCtrl::OnEndDrag(const engine::PointerEvent& event) {
  if (PagerTakesDrags() && !bFirstDrag) Winner().OnEndDragInternal(event);
  EndGesture();
}

void MainUIScrollRectInsideCtrl::OnTap(const engine::PointerEvent&) {
  if (Event_OnClick) Event_OnClick();
}

void MainUIScrollRectInsideCtrl::EndGesture() {
  bFirstDrag = true;
  if (thisScrollRect) thisScrollRect->enabled = true;
  if (anotherScrollRect) anotherScrollRect->enabled = true;
}

}  // namespace game
