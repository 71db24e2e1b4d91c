#include "engine/ui/button.h"

#include "engine/core/step.h"
#include "engine/ui/image.h"

namespace engine {

void Button::Create() { Image::MakeTouchable(object).reach = reach; }

void Button::Disabled() {
  held = false;
  if (sunk > 0) Sink(0);
}

void Button::OnPress(const PointerEvent&) {
  held = interactable;
  SetAdvancing(true);
}

void Button::OnRelease(const PointerEvent&) {
  held = false;
  SetAdvancing(true);
}

void Button::OnTap(const PointerEvent&) {
  if (interactable) tapped.Raise();
}

void Button::Advance() {
  const float goal = held ? 1 : 0;
  if (sunk == goal) return SetAdvancing(false);
  Sink(Clamp01(sunk + (held ? kStep : -kStep) / std::max(pressTime, kStep)));
}

void Button::Sink(float share) {
  sunk = share;
  const float scale = Lerp(1.0f, pressScale, sunk);
  object.pose.scale = {scale, scale};
}

}  // namespace engine
