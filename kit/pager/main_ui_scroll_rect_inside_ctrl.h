#pragma once

#include <functional>

#include "engine/core/component.h"
#include "engine/ui/pointer_event.h"

namespace game {

class ScrollRectBase;

// Sits beside a `ScrollRectBase useDrag=no` inside a pager, and gives each drag to one of the two by its first move.
class MainUIScrollRectInsideCtrl : public engine::Component, public engine::DragHandler, public engine::PressHandler {
 public:
  using Component::Component;
  void Fields(auto& f) { f("upAndDown", thisIsUpAndDown); }
  void Create() override;
  void Disabled() override { EndGesture(); }

  void OnBeginDrag(const engine::PointerEvent& event) override;
  void OnDrag(const engine::PointerEvent& event) override;
  void OnEndDrag(const engine::PointerEvent& event) override;
  void OnTap(const engine::PointerEvent& event) override;

  std::function<void()> Event_OnClick;

 private:
  bool PagerTakesDrags() const;
  ScrollRectBase& Winner() const;
  void EndGesture();

  engine::Ref<ScrollRectBase> thisScrollRect, anotherScrollRect;
  bool thisIsUpAndDown = true;
  bool bFirstDrag = true;
};

}  // namespace game
