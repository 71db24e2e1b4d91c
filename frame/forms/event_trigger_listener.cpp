#include "frame/forms/event_trigger_listener.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/system/input.h"

namespace game {

// In world units.
constexpr float kMaxClickDistance = 0.5f;

EventTriggerListener& EventTriggerListener::Get(engine::Object& go) {
  auto* listener = go.Get<EventTriggerListener>();
  return listener ? *listener : go.Add<EventTriggerListener>();
}

void EventTriggerListener::OnPress(const engine::PointerEvent& event) {
  downPosition = InWorld(event.position);
  dragMaxDistance = 0;
  allowClick = onDowing = true;
  const bool selectable = !onSelect.empty() || !onUpdateSelect.empty();
  if (selectable && !selection.Running()) selection = Run(StaySelected());
  Call(onDown);
}

void EventTriggerListener::OnDrag(const engine::PointerEvent& event) {
  dragMaxDistance = std::max(dragMaxDistance, engine::Distance(InWorld(event.position), downPosition));
  allowClick = dragMaxDistance <= kMaxClickDistance;
}

void EventTriggerListener::OnRelease(const engine::PointerEvent&) {
  onDowing = false;
  Call(onUp);
}

void EventTriggerListener::OnTap(const engine::PointerEvent&) {
  if (allowClick) Call(onClick);
}

engine::Routine EventTriggerListener::StaySelected() {
  Call(onSelect);
  for (;;) {
    co_await engine::NextStep{};
    if (!onDowing && std::ranges::count(scene.input.Touches(), engine::TouchPhase::Began, &engine::Touch::phase) > 0) {
      co_return;
    }
    Call(onUpdateSelect);
  }
}

engine::Vec2 EventTriggerListener::InWorld(engine::Vec2 screen) const {
  const engine::Camera* camera = engine::Camera::Showing(object);
  return camera ? camera->ToWorld(screen) : screen;
}

// A copy, since a handler may replace itself.
void EventTriggerListener::Call(Handlers handlers) {
  for (const VoidDelegate& handler : handlers) handler.Invoke(object);
}

}  // namespace game
