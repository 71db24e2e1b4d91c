#pragma once

#include <optional>

#include "engine/draw/draw_list.h"
#include "engine/ui/pointer_event.h"

namespace engine {

// Turns the first finger into pointer events.
class Pointer {
 public:
  explicit Pointer(Scene& scene) : scene(scene), list(scene, DrawList::Of::Widgets) {}

  // In the input phase.
  void Serve();

  // The object of the topmost graphic that would take a press there; null if none would.
  Object* At(Vec2 screen);
  // The object that a press on `touched` goes to.
  static Object* PressTarget(Object* touched);
  // What the finger that is down, or was last, has pressed on.
  Object* Touched() const { return event.touched.Get(); }

 private:
  void Press(Vec2 position);
  void Move(Vec2 position);
  void Release();
  void Hover(Object* touched);

  Scene& scene;
  DrawList list;
  std::optional<int> finger;
  PointerEvent event;
  Ref<Object> pressed, dragged, hovered;
  bool dragging = false;
};

}  // namespace engine
