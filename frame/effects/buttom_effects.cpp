#include "frame/effects/buttom_effects.h"

#include "engine/motion/sequence.h"
#include "frame/forms/tavrin_helper.h"

namespace game {

void ButtomEffects::Start() {
  obj = TavrinHelper::NeedNear(object, objName);
  objScale = obj->Scale();
}

void ButtomEffects::ScaleTo(engine::Vec2 scale, float seconds) {
  scaling.Stop();
  if (obj) scaling = engine::Sequence(object).Scale(*obj, scale, seconds).Go();
}

}  // namespace game
