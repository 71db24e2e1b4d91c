#include "engine/ui/pointer.h"

#include <ranges>

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/stage.h"
#include "engine/system/input.h"
#include "engine/ui/graphic.h"

namespace engine {
namespace {

constexpr float kDragThreshold = 10;  // canvas units

template <class Handler>
Handler* IfEnabled(Component& component) {
  return component.enabled ? dynamic_cast<Handler*>(&component) : nullptr;
}

template <class Handler>
Object* NearestWith(Object* object) {
  for (; object; object = object->Parent()) {
    for (const auto& component : object->Components()) {
      if (IfEnabled<Handler>(*component)) return object;
    }
  }
  return nullptr;
}

template <class Handler>
void Send(Ref<Object> object, void (Handler::*hook)(const PointerEvent&), const PointerEvent& event) {
  for (size_t i = 0; object && object->ActiveInTree() && i < object->Components().size(); ++i) {
    Object& receiver = *object;
    try {
      if (Handler* handler = IfEnabled<Handler>(*receiver.Components()[i])) (handler->*hook)(event);
    } catch (...) {
      receiver.scene.log.Failure(receiver.Path(), std::current_exception());
    }
  }
}

bool Filtered(const Object& touched, Vec2 screen) {
  for (const Object* object = &touched; object; object = object->Parent()) {
    for (const auto& component : object->Components()) {
      if (auto* filter = IfEnabled<PointFilter>(*component); filter && !filter->TakesPoint(screen)) return true;
    }
  }
  return false;
}

bool Takes(const DrawList::Item& item, Vec2 world, Vec2 screen) {
  const auto* graphic = dynamic_cast<const Graphic*>(item.drawable);
  const Branch& branch = item.branch;
  if (!graphic || !graphic->touchable || !branch.touchable) return false;
  if ((branch.clip && !branch.clip->Contains(world)) || Cross(branch.toWorld.xAxis, branch.toWorld.yAxis) == 0) {
    return false;
  }
  return graphic->TouchArea().Contains(branch.toWorld.Inverse()(world)) && !Filtered(graphic->object, screen);
}

}  // namespace

Object* Pointer::At(Vec2 screen) {
  const auto items = list.Gather();
  const auto sorted = scene.stage.Cameras();
  const std::vector<Camera*> cameras(sorted.rbegin(), sorted.rend());  // a filter may ask for them again
  for (const Camera* camera : cameras) {
    if (!camera->IsOn()) continue;
    const Vec2 world = camera->ToWorld(screen);
    for (const DrawList::Item& item : items | std::views::reverse) {
      if (camera->Shows(item.branch.layer) && Takes(item, world, screen)) return &item.drawable->object;
    }
  }
  return nullptr;
}

Object* Pointer::PressTarget(Object* touched) { return NearestWith<PressHandler>(touched); }

void Pointer::Serve() {
  for (const Touch& touch : scene.input.Touches()) {
    if (!finger && touch.phase == TouchPhase::Began) {
      finger = touch.finger;
      Press(touch.position);
    } else if (finger == touch.finger) {
      Move(touch.position);
      if (touch.phase == TouchPhase::Ended) Release();
    }
  }
}

void Pointer::Press(Vec2 position) {
  event = {position, {}, position, At(position)};
  dragging = false;
  pressed = PressTarget(event.touched.Get());
  dragged = NearestWith<DragHandler>(event.touched.Get());
  Hover(event.touched.Get());
  Send(pressed, &PressHandler::OnPress, event);
}

void Pointer::Move(Vec2 position) {
  event.delta = position - std::exchange(event.position, position);
  if (event.delta == Vec2{}) return;
  Hover(At(position));
  if (!dragging) {
    if (!dragged || Distance(event.pressPosition, position) < kDragThreshold * PixelsPerCanvasUnit(scene)) return;
    dragging = true;
    const bool takenOver = pressed != dragged;
    Send(dragged, &DragHandler::OnBeginDrag, event);
    if (takenOver) Send(std::exchange(pressed, nullptr), &PressHandler::OnRelease, event);
  }
  Send(dragged, &DragHandler::OnDrag, event);
}

void Pointer::Release() {
  finger.reset();
  const bool over = pressed && pressed == PressTarget(At(event.position));
  Send(pressed, &PressHandler::OnRelease, event);
  if (over) Send(pressed, &PressHandler::OnTap, event);
  if (dragging) Send(dragged, &DragHandler::OnEndDrag, event);
  Hover(nullptr);
}

void Pointer::Hover(Object* touched) {
  const Ref<Object> entered = NearestWith<HoverHandler>(touched);
  if (entered == hovered) return;
  Send(std::exchange(hovered, entered), &HoverHandler::OnExit, event);
  Send(entered, &HoverHandler::OnEnter, event);
}

}  // namespace engine
