#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/ui/pointer_event.h"
#include "frame/forms/void_delegate.h"

namespace game {

// Turns the touches on its object into calls. It keeps drags to itself, so that a press that has wandered too far isn't
// a click; in a list that must scroll under the finger, use an `engine::Button` alone.
class EventTriggerListener : public engine::Component,
                             public engine::PressHandler,
                             public engine::DragHandler,
                             public engine::HoverHandler {
 public:
  using Handlers = std::vector<VoidDelegate>;
  using Component::Component;

  // The object's listener, which it gets now if it has none.
  static EventTriggerListener& Get(engine::Object& go);

  void OnPress(const engine::PointerEvent& event) override;
  void OnDrag(const engine::PointerEvent& event) override;
  void OnRelease(const engine::PointerEvent& event) override;
  void OnTap(const engine::PointerEvent& event) override;
  void OnEnter(const engine::PointerEvent&) override { Call(onEnter); }
  void OnExit(const engine::PointerEvent&) override { Call(onExit); }

  Handlers onClick, onDown, onEnter, onExit, onUp;
  // A press selects the object until the next press elsewhere; the second is called in each step between.
  Handlers onSelect, onUpdateSelect;
  bool onDowing = false;

 private:
  engine::Routine StaySelected();
  engine::Vec2 InWorld(engine::Vec2 screen) const;
  void Call(Handlers handlers);

  engine::Vec2 downPosition;
  float dragMaxDistance = 0;
  bool allowClick = true;
  engine::Handle selection;
};

}  // namespace game
