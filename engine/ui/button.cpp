#include "engine/ui/button.h"

#include <algorithm>

#include "engine/core/step.h"
#include "engine/ui/image.h"

namespace engine {

// How far it springs back beyond its size at rest, as a share of how far it shrank under the finger.
constexpr float kSpring = 2 / 3.0f;

void Button::Create() { Image::MakeTouchable(object).reach = reach; }

void Button::Disabled() {
  KeepFinger(false);
  goal = 0;
  if (sunk != 0) Sink(0);
}

void Button::OnPress(const PointerEvent&) {
  if (interactable) Move(1, pressTime);
  KeepFinger(true);
}

void Button::OnRelease(const PointerEvent&) {
  KeepFinger(false);
  if (goal > 0) Move(-kSpring, springTime);
}

void Button::OnTap(const PointerEvent&) {
  if (interactable) tapped.Raise();
}

// A finger at the rim keeps the button, although that shrinks away from it, and even if the finger slips off.
void Button::KeepFinger(bool keep) {
  const Vec2 size = Rect::Of(object).Size(), slip = Vec2{kTapSlip, kTapSlip} * 2;
  const Vec2 held = Vec2{std::max(size.x, reach.x), std::max(size.y, reach.y)} / pressScale + slip;
  if (auto* graphic = object.Get<Graphic>()) graphic->reach = keep ? held : reach;
}

void Button::Move(float to, float seconds) {
  goal = to;
  speed = std::abs(goal - sunk) / std::max(seconds, kStep);
  SetAdvancing(true);
}

void Button::Advance() {
  const float step = speed * kStep, left = goal - sunk;
  Sink(std::abs(left) <= step ? goal : sunk + std::copysign(step, left));
  if (sunk != goal) return;
  goal < 0 ? Move(0, springTime) : SetAdvancing(false);
}

void Button::Sink(float share) {
  sunk = share;
  const float scale = Lerp(1.0f, pressScale, sunk);
  object.pose.scale = {scale, scale};
}

}  // namespace engine
