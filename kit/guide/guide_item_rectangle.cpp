#include "kit/guide/guide_item_rectangle.h"

#include "engine/core/record.h"
#include "engine/draw/material.h"
#include "engine/motion/sequence.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "frame/forms/event_trigger_listener.h"

namespace game {
namespace {

using engine::Object;
using engine::Rect;
using engine::Vec2;

constexpr float kFadeSeconds = 0.3f;

template <class Part>
void CopySettings(const Object& from, Object& to) {
  Part* original = from.Get<Part>();
  if (original == nullptr) return;
  engine::JsonValue settings;
  engine::WriteJson(*settings, *original);
  engine::ReadJson(*settings, to.Attach<Part>());
}

// The copy has the original's look and passes its taps on, but none of its behaviour.
Object& CopyBranch(Object& original, Object& parent, bool withTaps) {
  Object& copy = parent.Add(original.Name());
  Rect::Of(copy).SetPivot(Rect::Of(original).Pivot());
  Rect::Of(copy).SetSize(Rect::Of(original).Size());
  copy.SetPosition(original.Position());
  copy.SetScale(original.Scale());
  copy.SetAngle(original.Angle());
  copy.SetActive(original.Active());
  CopySettings<engine::Image>(original, copy);
  CopySettings<engine::Text>(original, copy);
  copy.CreateBranch();

  const auto* listener = original.Get<EventTriggerListener>();
  const engine::Ref button = original.Get<engine::Button>();
  if (withTaps && (listener || button)) {
    auto& taps = EventTriggerListener::Get(copy).onClick;
    if (listener) taps = listener->onClick;
    taps.emplace_back([button] {
      if (button) button->OnTap({});
    });
  }
  for (Object* child : original.Children()) CopyBranch(*child, copy, withTaps);
  return copy;
}

}  // namespace

void GuideItemRectangle::EnableGuideStep(Action action, const Guide::Sheet1&) {
  FindTargets();
  auto& mask = Bind<engine::Image>("Mask");
  engine::Color shade = mask.GetColor();
  const float alpha = std::exchange(shade.a, 0);
  mask.SetColor(shade);
  sequenceAnimation = engine::Sequence(object)
                          .Fade(mask.object, alpha, kFadeSeconds, engine::Ease::Linear)
                          .Then([this] { Place(); })
                          .Go();
  Arm(std::move(action));
}

void GuideItemRectangle::Disabled() {
  sequenceAnimation.Stop();
  GuideItem::Disabled();
}

void GuideItemRectangle::Place() {
  if (!IsGuidedFormOpen()) return;
  if (copy) CopyTargets();
  PlaceArrows();
  if (Object* framed = FindInGuidedForm(guideMask); framed && EnableGroupOne) PlaceHole(*framed);
  if (Object* text = object.Find("Text")) text->SetActive(true);
  if (Object* covered = FindInGuidedForm(reverseCutoutPos)) PlaceCutouts(*covered);
}

void GuideItemRectangle::CopyTargets() {
  for (const auto& [name, target] : tagrget) {
    if (!target) continue;
    Object& copied = CopyBranch(*target, Bind("Mask"), !cancelNextStep);
    copied.SetIndex(0);
    Cover(copied, *target);
    if (cancelNextStep) continue;
    engine::Image::MakeTouchable(copied);
    EventTriggerListener::Get(copied);
    for (EventTriggerListener* listener : copied.All<EventTriggerListener>()) EndOnTap(listener->object);
  }
}

void GuideItemRectangle::PlaceArrows() {
  for (ArrowParent* arrow : object.All<ArrowParent>()) {
    const Object* target = FindInGuidedForm(arrow->target);
    if (target) arrow->object.SetPosition(PositionOf(*target) + arrow->offset);
    arrow->object.SetActive(target != nullptr);
  }
}

void GuideItemRectangle::PlaceHole(Object& framed) {
  const Vec2 centre = PositionOf(framed);
  const Vec2 half =
      rectAutomatic ? Rect::Of(framed).Size() / 2 - Vec2{rectFadeBorder, rectFadeBorder} : Vec2{rectWidth, rectHeight};
  engine::Material& hole = Bind<engine::Image>("Mask").OwnMaterial();
  hole.Set("_Center", engine::Vec4{centre.x, centre.y});
  hole.Set("_RectWidth", half.x);
  hole.Set("_RectHeight", half.y);
  hole.Set("_SliderBorder", rectFadeBorder);
}

void GuideItemRectangle::PlaceCutouts(Object& covered) {
  for (const char* name : {"MaskImage", "MaskImage2"}) {
    Bind(name).SetActive(true);
    Cover(Bind(name), covered);
  }
}

void GuideItemRectangle::Cover(Object& own, Object& target) const {
  own.SetPosition(engine::PointIn(*own.Parent(), target));
  own.SetScale(1);
  const Vec2 has = Rect::Of(own).OnScreen().Size(), wanted = Rect::Of(target).OnScreen().Size();
  if (has.x > 0 && has.y > 0) own.SetScale({wanted.x / has.x, wanted.y / has.y});
}

}  // namespace game
