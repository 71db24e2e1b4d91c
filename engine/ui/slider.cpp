#include "engine/ui/slider.h"

#include "engine/ui/image.h"

namespace engine {

void Slider::Create() {
  Image::MakeTouchable(object);
  SetRange(min, max);
}

void Slider::OnDrag(const PointerEvent& event) {
  if (!interactable) return;
  const auto axis = upright ? &Vec2::y : &Vec2::x;
  const Box track = Rect::Of(object).Local();
  const float along = (FromScreen(object, event.position) - track.min).*axis, length = track.Size().*axis;
  const float travel = length * (1 - handleShare);
  if (travel > 0) SetValue(Lerp(min, max, (along - length * handleShare / 2) / travel));
}

void Slider::SetValue(float wanted) {
  wanted = std::clamp(whole ? std::round(wanted) : wanted, min, max);
  Show(wanted);
  value.Set(wanted, changed);
}

void Slider::SetRange(float least, float most) {
  min = least;
  max = std::max(least, most);
  SetValue(Value());
}

void Slider::Show(float shown) {
  const float share = max > min ? (shown - min) / (max - min) : 0;
  if (const Object* fill = object.Find(fillPath); fill && fill->Get<Image>()) fill->Get<Image>()->fill = share;
  if (Object* handle = object.Find(handlePath)) {
    const auto axis = upright ? &Vec2::y : &Vec2::x;
    Anchors anchors = Rect::Of(*handle).GetAnchors();
    anchors.min.*axis = share * (1 - handleShare);
    anchors.max.*axis = anchors.min.*axis + handleShare;
    Rect::Of(*handle).SetAnchors(anchors);
  }
}

void ScrollBar::SetShare(float share) {
  handleShare = Clamp01(share);
  Show(Value());
}

}  // namespace engine
