#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/pointer_event.h"

namespace engine {

// Sinks a little under the finger, springs back, and reports taps on the graphics of its branch. All of its rectangle
// takes touches, and at least 80 x 80.
class Button : public Component, public PressHandler {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("interactable", interactable), f("pressScale", pressScale), f("pressTime", pressTime);
    f("springTime", springTime), f("reach", reach);
  }
  void Create() override;
  void Disabled() override;

  void OnPress(const PointerEvent&) override;
  void OnRelease(const PointerEvent&) override;
  void OnTap(const PointerEvent&) override;

  Event<> tapped;
  bool interactable = true;  // false: it still takes the press, but neither moves nor reports
  float pressScale = 0.94f;
  float pressTime = 0.05f;
  float springTime = 0.08f;  // up, and as long back to rest

 private:
  void Advance() override;
  void KeepFinger(bool keep);
  void Move(float to, float seconds);
  void Sink(float share);

  Vec2 reach{80, 80};
  // 0: at rest; 1: at `pressScale`; below 0: larger than at rest, while it springs back.
  float sunk = 0, goal = 0, speed = 0;
};

}  // namespace engine
