#include "engine/ui/rect.h"

#include "engine/core/record.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/ui/stack.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

constexpr std::pair<std::string_view, Anchors> kStretches[] = {
    {"stretch", Anchors::Stretch()},    {"stretchX", {{0, 0.5f}, {1, 0.5f}}}, {"stretchY", {{0.5f, 0}, {0.5f, 1}}},
    {"stretchTop", {{0, 1}, {1, 1}}},   {"stretchBottom", {{0, 0}, {1, 0}}},  {"stretchLeft", {{0, 0}, {0, 1}}},
    {"stretchRight", {{1, 0}, {1, 1}}},
};

Anchors ReadAnchors(const Json& in) {
  const std::string word = json::IsText(in) ? json::AsText(in) : "";
  for (const auto& [name, anchors] : kStretches) {
    if (name == word) return anchors;
  }
  int count = 0;
  json::EachItem(in, ',', [&](const Json&) { ++count; });
  if (count == 4) {
    std::array<float, 4> n{};
    ReadJson(in, n);
    return {{n[0], n[1]}, {n[2], n[3]}};
  }
  Spot spot;
  spot.ReadJson(in);
  return Anchors::At(spot);
}

}  // namespace

void Anchors::ReadJson(const Json& in) { *this = ReadAnchors(in); }

void Anchors::WriteJson(Json& out) const { engine::WriteJson(out, std::array{min.x, min.y, max.x, max.y}); }

Rect::Rect(Object& object) : Component(object), anchored(object.Position().XY()) {
  object.placer = this;
  scene.ui.LayoutChanged();
}

void Rect::ParentChanged() {
  slot.reset();
  scene.ui.LayoutChanged();
}

Rect& Rect::Of(Object& object) {
  Rect* rect = On(object);
  return rect ? *rect : object.Add<Rect>();
}

void Rect::AwaitStack() const {
  if (const Rect* parent = Parent(); parent && parent->stack) parent->stack->Arrange();
}

Anchors Rect::GetAnchors() const {
  AwaitStack();
  return anchors;
}

void Rect::SetAnchors(Anchors value) {
  if (std::exchange(anchors, value) != value) scene.ui.LayoutChanged();
}

void Rect::SetPivot(Vec2 value) {
  if (std::exchange(pivot, value) != value) scene.ui.LayoutChanged();
}

Vec2 Rect::Anchored() const {
  AwaitStack();
  return anchored;
}

void Rect::SetAnchored(Vec2 value) { anchored = value; }

void Rect::SetSizeDelta(Vec2 value) {
  if (std::exchange(sizeDelta, value) != value) scene.ui.LayoutChanged();
}

Vec2 Rect::SizeDelta() const { return sizer ? Size() - Span() : sizeDelta; }

Vec2 Rect::OffsetMin() const { return Anchored() - SizeDelta() * pivot; }

Vec2 Rect::OffsetMax() const { return OffsetMin() + SizeDelta(); }

void Rect::SetOffsets(Vec2 min, Vec2 max) {
  SetSizeDelta(max - min);
  SetAnchored(min + sizeDelta * pivot);
}

Vec2 Rect::Span() const {
  const Rect* parent = Parent();
  return parent && anchors.min != anchors.max ? parent->Size() * (anchors.max - anchors.min) : Vec2{};
}

Vec2 Rect::Size() const { return sizer ? sizer->Fit(Span() + sizeDelta) : Span() + sizeDelta; }

Vec2 Rect::AnchorPoint() const {
  const Rect* parent = Parent();
  if (!parent) return {};
  AwaitStack();
  const Vec2 fromPivot = Box{anchors.min, anchors.max}.At(pivot) - parent->pivot;
  return fromPivot == Vec2{} ? Vec2{} : parent->Size() * fromPivot;
}

Box Rect::OnScreen() const {
  const Box world = InWorld();
  const Camera* camera = Camera::Showing(object);
  return camera ? Box{camera->ToScreen(world.min), camera->ToScreen(world.max)} : world;
}

bool Rect::ContainsScreenPoint(Vec2 screen) const { return Local().Contains(FromScreen(object, screen)); }

Vec2 ToScreen(const Object& object, Vec2 local) {
  const Vec2 world = object.ToWorld()(local);
  const Camera* camera = Camera::Showing(object);
  return camera ? camera->ToScreen(world) : world;
}

Vec2 FromScreen(const Object& object, Vec2 screen) {
  const Camera* camera = Camera::Showing(object);
  return object.ToWorld().Inverse()(camera ? camera->ToWorld(screen) : screen);
}

}  // namespace engine
