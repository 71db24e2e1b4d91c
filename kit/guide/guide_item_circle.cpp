#include "kit/guide/guide_item_circle.h"

#include "engine/draw/material.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"

namespace game {

void GuideItemCircle::EnableGuideStep(Action action, const Guide::Sheet1&) {
  FindTargets();
  if (const engine::Object* maskTagrget = FindInGuidedForm(guideMask)) {
    const engine::Vec2 centre = PositionOf(*maskTagrget);
    engine::Material& hole = Bind<engine::Image>("Mask").OwnMaterial();
    hole.Set("_CircleDiameter", circleDiameter);
    hole.Set("_SliderBorder", circleFadeBorder);
    hole.Set("_Center", engine::Vec4{centre.x, centre.y});
    if (engine::Object* text = object.Find("Text")) {
      text->SetPosition(centre - engine::Vec2{0, engine::Rect::Of(*text).Height()});
    }
  }
  Arm(std::move(action));
}

}  // namespace game
