#pragma once

#include "engine/core/math.h"
#include "engine/core/ref.h"

// A component gets pointer events by also deriving from one of the handlers below. Each event goes to the nearest
// object, from the touched graphic upwards, that has such a component enabled, and there to all of them. A handler may
// destroy anything. On release the order is: `OnRelease`, `OnTap`, `OnEndDrag`.
namespace engine {

class Object;

// No finger keeps quite still. One that moves less than this taps and drags nothing. In canvas units.
inline constexpr float kTapSlip = 18;

// In screen pixels.
struct PointerEvent {
  Vec2 position;
  Vec2 delta;  // since the step before
  Vec2 pressPosition;
  Ref<Object> touched;  // the graphic that took the press
};

class PressHandler {
 public:
  virtual void OnPress(const PointerEvent&) {}
  // Also called when the press turns into another object's drag.
  virtual void OnRelease(const PointerEvent&) {}
  // The finger was lifted over the pressed object, and no other object has taken the press over as a drag.
  virtual void OnTap(const PointerEvent&) {}

 protected:
  ~PressHandler() = default;
};

// A press that has moved by `kTapSlip` becomes a drag; then `OnDrag` comes in each step with movement.
class DragHandler {
 public:
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnEndDrag(const PointerEvent&) {}

 protected:
  ~DragHandler() = default;
};

// The finger has come over the object, or has left it or the screen.
class HoverHandler {
 public:
  virtual void OnEnter(const PointerEvent&) {}
  virtual void OnExit(const PointerEvent&) {}

 protected:
  ~HoverHandler() = default;
};

// Lets a press through the graphics of its branch where it returns false.
class PointFilter {
 public:
  virtual bool TakesPoint(Vec2 screen) const = 0;

 protected:
  ~PointFilter() = default;
};

}  // namespace engine
