#pragma once

#include "engine/core/component.h"
#include "engine/ui/pointer_event.h"

namespace game {

// Beside a `ScrollBar`: when the finger lets go, the bar glides to the nearest of five stops.
class SliderControl : public engine::Component, public engine::PressHandler {
 public:
  using Component::Component;
  void Update() override;

  void OnPress(const engine::PointerEvent&) override { OnPointerDown(); }
  void OnRelease(const engine::PointerEvent&) override { OnPointerUp(); }
  void OnPointerDown() { mNeedMove = false; }
  void OnPointerUp();
  // Stops count from 0.
  void OnButtonClick(int stop);

 private:
  float mTargetValue = 0, mMoveSpeed = 0;
  bool mNeedMove = false;
};

}  // namespace game
