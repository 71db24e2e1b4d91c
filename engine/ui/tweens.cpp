#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"

namespace engine {

Sequence& Sequence::MoveAnchored(Rect& target, Vec2 to, float seconds, Easing ease) {
  const auto set = [&target](Vec2 position) { target.SetAnchored(position); };
  return Value(
      target.object, [&target] { return target.Anchored(); }, set, to, seconds, ease);
}

Sequence& Sequence::Resize(Rect& target, Vec2 toSizeDelta, float seconds, Easing ease) {
  const auto set = [&target](Vec2 size) { target.SetSizeDelta(size); };
  return Value(
      target.object, [&target] { return target.SizeDelta(); }, set, toSizeDelta, seconds, ease);
}

Sequence& Sequence::Fill(Image& target, float toShare, float seconds, Easing ease) {
  const auto set = [&target](float share) { target.fill = share; };
  return Value(
      target.object, [&target] { return target.fill; }, set, toShare, seconds, ease);
}

Sequence& Sequence::Scroll(ScrollView& target, Vec2 toPosition, float seconds, Easing ease) {
  const auto set = [&target](Vec2 position) {
    if (target.horizontal) target.SetHorizontal(position.x);
    if (target.vertical) target.SetVertical(position.y);
  };
  return Value(
      target.object, [&target] { return target.Position(); }, set, toPosition, seconds, ease);
}

}  // namespace engine
