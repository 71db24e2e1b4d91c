#pragma once

#include "engine/ui/pointer_event.h"
#include "frame/lists/scroll_view.h"

namespace game {

class MainUIScrollRectInsideCtrl;

// On a row: hands its drags to the list around it and, on a page of the home form, to the control that shares them with
// the pager. Unless it is told another, the list is the nearest above.
class ChatLinkListener : public engine::Component,
                         public DragForwarder,
                         public engine::PressHandler,
                         public engine::DragHandler {
 public:
  using Component::Component;
  void Start() override;

  void OnTap(const engine::PointerEvent& event) override;
  void OnBeginDrag(const engine::PointerEvent& event) override { Relay(&DragHandler::OnBeginDrag, event); }
  void OnDrag(const engine::PointerEvent& event) override { Relay(&DragHandler::OnDrag, event); }
  void OnEndDrag(const engine::PointerEvent& event) override;
  void Destroyed() override;

 private:
  void Relay(void (DragHandler::*handler)(const engine::PointerEvent&), const engine::PointerEvent& event);

  engine::Ref<MainUIScrollRectInsideCtrl> mainUIScrollRectInsideCtrl;
  bool dragging = false;
};

}  // namespace game
