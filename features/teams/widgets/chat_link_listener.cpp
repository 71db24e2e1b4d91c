#include "features/teams/widgets/chat_link_listener.h"

#include "engine/ui/scroll_view.h"
#include "kit/pager/main_ui_scroll_rect_inside_ctrl.h"

namespace game {

void ChatLinkListener::Start() {
  if (!Scroll) Scroll = object.Above<engine::ScrollView>();
  if (Scroll) mainUIScrollRectInsideCtrl = Scroll->object.Get<MainUIScrollRectInsideCtrl>();
}

void ChatLinkListener::OnTap(const engine::PointerEvent& event) {
  if (mainUIScrollRectInsideCtrl) mainUIScrollRectInsideCtrl->OnTap(event);
}

void ChatLinkListener::OnEndDrag(const engine::PointerEvent& event) {
  Relay(&DragHandler::OnEndDrag, event);
  dragging = false;
}

// A list that is filled again under the finger must not be left in the middle of a drag.
void ChatLinkListener::Destroyed() {
  if (dragging) OnEndDrag({});
}

void ChatLinkListener::Relay(void (DragHandler::*handler)(const engine::PointerEvent&),
                             const engine::PointerEvent& event) {
  dragging = true;
  if (Scroll) (*Scroll.*handler)(event);
  if (mainUIScrollRectInsideCtrl) (*mainUIScrollRectInsideCtrl.*handler)(event);
}

}  // namespace game
