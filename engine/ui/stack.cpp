#include "engine/ui/stack.h"

#include "engine/core/scene.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

template <class Visit>
void ForEachMember(const Object& object, Visit visit) {
  for (int i = 0; i < object.ChildCount(); ++i) {
    const Object& child = object.Child(i);
    if (Rect* rect = Rect::On(child); rect && child.Active()) visit(*rect, rect->Size());
  }
}

}  // namespace

void Stack::Create() {
  Rect& rect = Rect::Of(object);
  rect.stack = this;
  if (fits) rect.sizer = this;
}

void Stack::ChildrenChanged() { scene.ui.LayoutChanged(); }

Vec2 Stack::ContentSize() {
  Arrange();
  return content;
}

Vec2 Stack::Fit(Vec2 size) {
  Arrange();
  return upright ? Vec2{size.x, content.y} : Vec2{content.x, size.y};
}

void Stack::Arrange() {
  // Marked first: a child that stretches across asks for this stack's size while it is measured.
  if (!enabled || std::exchange(arrangedAt, scene.ui.LayoutVersion()) == scene.ui.LayoutVersion()) return;
  Measure();
  PlaceChildren();
}

void Stack::Measure() {
  Vec2 sum, largest;
  int count = 0;
  ForEachMember(object, [&](Rect&, Vec2 size) {
    sum += size;
    largest = {std::max(largest.x, size.x), std::max(largest.y, size.y)};
    ++count;
  });
  const float gaps = spacing * std::max(count - 1, 0);
  content = upright ? Vec2{largest.x, sum.y + gaps} : Vec2{sum.x + gaps, largest.y};
  content += {padding.left + padding.right, padding.bottom + padding.top};
}

// Children hang on the point of alignment, so their positions don't depend on the stack's own size.
void Stack::PlaceChildren() {
  const Vec2 low{padding.left, padding.bottom}, high{padding.right, padding.top};
  const Box whole = Box::Around(content, alignment);
  const Vec2 aligned = low - (low + high) * alignment;
  const auto along = upright ? &Vec2::y : &Vec2::x, across = upright ? &Vec2::x : &Vec2::y;
  float pen = upright ? whole.max.y - high.y : whole.min.x + low.x;

  ForEachMember(object, [&](Rect& child, Vec2 size) {
    Vec2 slot = child.anchored;
    if (upright) pen -= size.y;
    slot.*along = pen + size.*along * child.pivot.*along;
    pen += upright ? -spacing : size.x + spacing;
    child.anchors.min.*along = child.anchors.max.*along = alignment.*along;
    if (child.anchors.min.*across == child.anchors.max.*across) {
      child.anchors.min.*across = child.anchors.max.*across = alignment.*across;
      slot.*across = aligned.*across + size.*across * (child.pivot.*across - alignment.*across);
    }
    // A child that was moved by hand or by a tween stays until its slot changes.
    if (std::exchange(child.slot, slot) != slot) child.anchored = slot;
  });
}

}  // namespace engine
