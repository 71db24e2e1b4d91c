#pragma once

#include "engine/core/event.h"
#include "engine/ui/pointer_event.h"
#include "frame/forms/ui_behaviour.h"

namespace game {

// On a row of a list: distinguishes a tap from the end of a scroll or of a swipe to another page.
class RowTap : public UIBehaviour, public engine::PressHandler {
 public:
  using UIBehaviour::UIBehaviour;

  void OnPress(const engine::PointerEvent&) override;
  void OnRelease(const engine::PointerEvent&) override;
  void OnTap(const engine::PointerEvent&) override;

  engine::Event<> tapped;

 private:
  // The row's horizontal position on the canvas, and how far its list is scrolled.
  engine::Vec2 Position() const;

  engine::Vec2 positionAtPress;
  bool m_IsButton = false;
};

}  // namespace game
