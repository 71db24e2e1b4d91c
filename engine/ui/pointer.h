#pragma once

#include <optional>
#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/ui/pointer_event.h"

namespace engine {

struct Touch;

// Turns touches into pointer events. Each finger has a press of its own, so a resting finger doesn't block the others.
class Pointer {
 public:
  static constexpr double kDoubleTapSeconds = 0.25;

  explicit Pointer(Scene& scene) : scene(scene), list(scene, DrawList::Of::Widgets) {}

  // The scene calls it in the input phase.
  void Serve();

  // The object of the topmost graphic that would take a press there; null if none would.
  Object* At(Vec2 screen);
  // The object that a press on `touched` goes to.
  static Object* PressTarget(Object* touched);
  static bool IsWithin(const Object* object, const Object& branch);
  // What that finger has pressed on.
  Object* Touched(int finger) const;
  // Call it in the handler of a tap after which the same button does something else: then the second half of a double
  // tap, which wasn't meant for that, hits nothing.
  void RefuseDoubleTap() {
    if (lastTap) lastTap->on = nullptr;
  }
  // The mouse's wheel, in notches up. It is served in the next step.
  void TurnWheel(Vec2 screen, float notches) {
    wheelAt = screen;
    wheelNotches += notches;
  }

  // This step's touches, for a `branch` that reads them itself: without those that came down on a graphic outside it,
  // or that such a graphic has covered since.
  std::vector<Touch> TouchesOn(const Object& branch);

 private:
  struct Press {
    int finger = 0;
    PointerEvent event;
    Ref<Object> pressed, dragged, hovered;
    Ref<Object> list;  // the one that was pressed on
    bool dragging = false, free = true;
  };
  struct Tap {
    Vec2 position;
    Ref<Object> on;
    double time = 0;
  };

  void ServeWheel();
  void Begin(const Touch& touch);
  bool IsLateForItsTarget(Vec2 position);
  void Move(Press& press, Vec2 position);
  void Release(Press& press);
  static void Hover(Press& press, Object* touched);
  bool DraggedByAnother(const Press& press) const;

  Scene& scene;
  DrawList list;
  Vec2 wheelAt;
  float wheelNotches = 0;
  std::vector<Press> presses;  // of the fingers that are down, or were lifted in this step
  std::optional<Tap> lastTap;
};

}  // namespace engine
