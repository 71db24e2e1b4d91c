#pragma once

#include <string>

#include "engine/core/event.h"
#include "engine/ui/pointer_event.h"
#include "engine/ui/rect.h"
#include "engine/ui/wheel_handler.h"

namespace engine {

class ScrollBar;

// Lets a finger move its content within the content's parent, the viewport, which clips it and takes touches. Content
// smaller than the viewport rests where its pivot says. Templates call it "Scroller".
class ScrollView : public Component, public DragHandler, public WheelHandler {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("content", contentPath), f("bar", barPath), f("horizontal", horizontal), f("vertical", vertical);
    f("elastic", elastic), f("elasticity", elasticity), f("inertia", inertia);
  }
  void Create() override;
  void Disabled() override;
  void LateUpdate() override;

  // They may be overridden, and called with the events of another object.
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  bool OnWheel(float notches) override;

  Rect& Content() const { return *content; }
  Rect& Viewport() const { return Rect::Of(*content->object.Parent()); }

  // 0 shows the content's left or lower end, 1 its right or upper end. Setting it stops the movement on that axis.
  Vec2 Position() const;
  void SetPosition(Vec2 position) {
    SetHorizontal(position.x);
    SetVertical(position.y);
  }
  void SetHorizontal(float position) { SetAlong(&Vec2::x, position); }
  void SetVertical(float position) { SetAlong(&Vec2::y, position); }
  void StopMovement() { velocity = {}; }
  // Moves the content, which a finger may go on dragging from there.
  void Shift(Vec2 way);
  // For a finger that comes down on it: stops the movement, and returns whether it was too fast for a tap.
  bool Catch();

  Event<Vec2> scrolled;  // with the position, late in each step in which it has changed

  bool horizontal = false, vertical = true;
  bool elastic = true;      // false: it stops dead at its ends
  float elasticity = 0.1f;  // about the seconds that it takes to spring back
  float inertia = 0.135f;   // the share of its speed that is left after a second; 0: none
  Vec2 velocity;            // in canvas units a second

 private:
  using Axis = float Vec2::*;

  Box Travel() const;
  Vec2 Overshoot(Vec2 anchored) const;
  void SetAlong(Axis axis, float position);
  void Coast();
  void Report();

  std::string contentPath = "Content", barPath;
  Ref<Rect> content;
  Ref<ScrollBar> bar;
  bool dragging = false, reporting = false;
  Vec2 grip, contentAtGrip, lastAnchored, lastPosition;
  uint64_t restingAt = 0;
};

}  // namespace engine
