#pragma once

#include "engine/ui/pointer_event.h"
#include "frame/lists/scroll_view.h"

namespace game {

class MainUIScrollRectInsideCtrl;

// Belongs on a row. Passes its drags on to the list around it and, on a page of the home form, to the control that
// shares them with the pager. By default the list is the nearest one above it in the tree.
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
