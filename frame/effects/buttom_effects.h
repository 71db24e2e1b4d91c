#pragma once

#include <string>

#include "engine/core/object.h"
#include "engine/ui/pointer_event.h"

namespace game {

// Squeezes its object while that is pressed. If `obj` names another object, it squeezes that one instead.
class ButtomEffects : public engine::Component, public engine::PressHandler {
 public:
  using Component::Component;
  void Fields(auto& f) { f("obj", objName), f("scale", squeeze), f("narrow", narrowTime), f("enlarge", enlargeTime); }
  void Start() override;

  void OnPress(const engine::PointerEvent&) override { ScaleTo(objScale - engine::Vec2{squeeze, squeeze}, narrowTime); }
  void OnRelease(const engine::PointerEvent&) override { ScaleTo(objScale, enlargeTime); }

 private:
  void ScaleTo(engine::Vec2 scale, float seconds);

  std::string objName;
  float squeeze = 0.05f, narrowTime = 0.05f, enlargeTime = 0.05f;
  engine::Ref<engine::Object> obj;
  engine::Vec2 objScale;
  engine::Handle scaling;
};

}  // namespace game
