#include "engine/ui/pointer.h"

#include <ranges>

#include "engine/core/clock.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/stage.h"
#include "engine/system/input.h"
#include "engine/ui/graphic.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/wheel_handler.h"

namespace engine {
namespace {

constexpr float kDoubleTapReach = 40;  // canvas units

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

bool Pointer::IsWithin(const Object* object, const Object& branch) {
  while (object && object != &branch) object = object->Parent();
  return object;
}

Object* Pointer::Touched(int finger) const {
  const auto press = std::ranges::find(presses, finger, &Press::finger);
  return press == presses.end() ? nullptr : press->event.touched.Get();
}

std::vector<Touch> Pointer::TouchesOn(const Object& branch) {
  const auto covered = [&](Vec2 screen) {
    const Object* touched = At(screen);
    return touched && !IsWithin(touched, branch);
  };
  std::vector<Touch> felt;
  for (const Touch& touch : scene.input.Touches()) {
    const auto press = std::ranges::find(presses, touch.finger, &Press::finger);
    if (press == presses.end()) continue;
    if (press->free && covered(press->event.pressPosition)) press->free = false;
    if (press->free) felt.push_back(touch);
  }
  return felt;
}

void Pointer::Serve() {
  const auto touches = scene.input.Touches();
  std::erase_if(presses, [&](const Press& press) {
    const auto touch = std::ranges::find(touches, press.finger, &Touch::finger);
    return touch == touches.end() || touch->phase == TouchPhase::Began;
  });
  if (wheelNotches != 0) ServeWheel();
  for (const Touch& touch : touches) {
    if (touch.phase == TouchPhase::Began) {
      Begin(touch);
    } else if (const auto press = std::ranges::find(presses, touch.finger, &Press::finger); press != presses.end()) {
      Move(*press, touch.position);
      if (touch.phase == TouchPhase::Ended) Release(*press);
    }
  }
}

void Pointer::ServeWheel() {
  const float notches = std::exchange(wheelNotches, 0);
  const auto taken = [&](const Object& object) {
    return std::ranges::any_of(object.Components(), [&](const auto& component) {
      auto* handler = IfEnabled<WheelHandler>(*component);
      return handler && handler->OnWheel(notches);
    });
  };
  scene.log.Guard("wheel", [&] {
    Object* object = At(wheelAt);
    while (object && !taken(*object)) object = object->Parent();
  });
}

void Pointer::Begin(const Touch& touch) {
  const bool late = IsLateForItsTarget(touch.position);
  Object* touched = late ? nullptr : At(touch.position);
  Press& press = presses.emplace_back(Press{.finger = touch.finger, .free = !late});
  press.event = {touch.position, {}, touch.position, touched};
  // A finger that stops a list presses nothing in it.
  ScrollView* list = touched ? touched->Above<ScrollView>() : nullptr;
  if (!list || !list->Catch()) press.pressed = PressTarget(touched);
  press.dragged = NearestWith<DragHandler>(touched);
  if (list) press.list = list->object;
  Hover(press, touched);
  Send(press.pressed, &PressHandler::OnPress, press.event);
}

// Whether this is the second half of a double tap whose first half has hit something that is gone. It isn't meant for
// what lies there now, such as a button of the next form.
bool Pointer::IsLateForItsTarget(Vec2 position) {
  const bool doubleTap = lastTap && scene.clock.Stepped() < lastTap->time + kDoubleTapSeconds &&
                         Distance(position, lastTap->position) < kDoubleTapReach * PixelsPerCanvasUnit(scene);
  return doubleTap && (!lastTap->on || PressTarget(At(lastTap->position)) != lastTap->on);
}

void Pointer::Move(Press& press, Vec2 position) {
  PointerEvent& event = press.event;
  event.delta = position - std::exchange(event.position, position);
  if (event.delta == Vec2{}) return;
  Hover(press, At(position));
  // A row that takes the drags of its list is gone when that is filled anew. Then the list itself goes on with them.
  if (!press.dragged && press.list) {
    press.dragged = press.list;
    press.dragging = false;
  }
  if (!press.dragging) {
    const float farEnough = kTapSlip * PixelsPerCanvasUnit(scene);
    if (!press.dragged || Distance(event.pressPosition, position) < farEnough || DraggedByAnother(press)) return;
    press.dragging = true;
    const bool takenOver = press.pressed != press.dragged;
    Send(press.dragged, &DragHandler::OnBeginDrag, event);
    if (takenOver) Send(std::exchange(press.pressed, nullptr), &PressHandler::OnRelease, event);
  }
  Send(press.dragged, &DragHandler::OnDrag, event);
}

bool Pointer::DraggedByAnother(const Press& press) const {
  return std::ranges::any_of(presses, [&](const Press& other) {
    return &other != &press && other.dragging && other.dragged == press.dragged;
  });
}

void Pointer::Release(Press& press) {
  const bool over = press.pressed && press.pressed == PressTarget(At(press.event.position));
  Send(press.pressed, &PressHandler::OnRelease, press.event);
  const bool closed = press.pressed && !press.pressed->ActiveInTree();  // as by the press itself
  if (over || closed) lastTap = {press.event.pressPosition, press.pressed, scene.clock.Stepped()};
  if (over) Send(press.pressed, &PressHandler::OnTap, press.event);
  if (std::exchange(press.dragging, false)) Send(press.dragged, &DragHandler::OnEndDrag, press.event);
  Hover(press, nullptr);
}

void Pointer::Hover(Press& press, Object* touched) {
  const Ref<Object> entered = NearestWith<HoverHandler>(touched);
  if (entered == press.hovered) return;
  Send(std::exchange(press.hovered, entered), &HoverHandler::OnExit, press.event);
  Send(entered, &HoverHandler::OnEnter, press.event);
}

}  // namespace engine
