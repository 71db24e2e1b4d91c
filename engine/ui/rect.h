#pragma once

#include <optional>

#include "engine/core/object.h"
#include "engine/draw/geometry.h"

namespace engine {

class Stack;

// The two points of the parent's rectangle that a rectangle hangs on, in shares of its size. Read as a `Spot`, as
// "minX,minY,maxX,maxY", or as stretch, stretchX, stretchY, stretchTop, stretchBottom, stretchLeft, stretchRight.
struct Anchors {
  Vec2 min{0.5f, 0.5f}, max{0.5f, 0.5f};

  static constexpr Anchors At(Vec2 spot) { return {spot, spot}; }
  static constexpr Anchors Stretch() { return {{0, 0}, {1, 1}}; }
  constexpr bool operator==(const Anchors&) const = default;
  void ReadJson(const Json& in);
  void WriteJson(Json& out) const;
};

// Decides the final size of its object's rectangle, like a text that fits its content.
class Sizer {
 public:
  virtual Vec2 Fit(Vec2 size) = 0;

 protected:
  ~Sizer() = default;
};

// Gives its object a size, and places it within the parent's rectangle; y is up. Nothing is laid out ahead: sizes and
// positions are worked out when they are read, so what is read is always right. The object's own position is that of
// the pivot, counted from the parent's pivot; setting it moves the anchored position.
class Rect final : public Component, private Placer {
 public:
  explicit Rect(Object& object);

  void Fields(auto& f) { f("anchor", anchors), f("pivot", pivot), f("size", sizeDelta); }
  void ParentChanged() override;

  // The object's rectangle, which it gets now if it has none.
  static Rect& Of(Object& object);
  // Null if it has none.
  static Rect* On(const Object& object) { return static_cast<Rect*>(object.placer); }

  Anchors GetAnchors() const;
  void SetAnchors(Anchors value);
  Vec2 Pivot() const { return pivot; }
  void SetPivot(Vec2 value);
  // The pivot's distance from the anchors.
  Vec2 Anchored() const;
  void SetAnchored(Vec2 value);
  // How much larger it is than the space between its anchors.
  Vec2 SizeDelta() const;
  void SetSizeDelta(Vec2 value);
  // Its lower left and upper right corners' distances from their anchors.
  Vec2 OffsetMin() const;
  Vec2 OffsetMax() const;
  void SetOffsets(Vec2 min, Vec2 max);

  Vec2 Size() const;
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  void SetSize(Vec2 size) { SetSizeDelta(size - Span()); }
  void SetWidth(float width) { SetSizeDelta({width - Span().x, sizeDelta.y}); }
  void SetHeight(float height) { SetSizeDelta({sizeDelta.x, height - Span().y}); }
  // Whether it has neither a size nor anchors that stretch it.
  bool Unsized() const { return sizeDelta == Vec2{} && anchors.min == anchors.max; }

  Box Local() const { return Box::Around(Size(), pivot); }
  Box InWorld() const { return Local().Through(object.ToWorld()); }
  Box OnScreen() const;
  bool ContainsScreenPoint(Vec2 screen) const;

  Sizer* sizer = nullptr;

 private:
  friend class Stack;

  Vec2 Position() const override { return AnchorPoint() + Anchored(); }
  void SetPosition(Vec2 local) override { SetAnchored(local - AnchorPoint()); }
  Rect* Parent() const { return object.Parent() ? On(*object.Parent()) : nullptr; }
  Vec2 Span() const;
  Vec2 AnchorPoint() const;
  void AwaitStack() const;

  Anchors anchors;
  Spot pivot;
  Vec2 anchored, sizeDelta;
  Stack* stack = nullptr;    // on the same object
  std::optional<Vec2> slot;  // where the parent's stack put it last
};

// Conversions between an object's own space and the screen, through the camera that shows the object. Where there is no
// camera, world coordinates count as screen coordinates.
Vec2 ToScreen(const Object& object, Vec2 local = {});
Vec2 FromScreen(const Object& object, Vec2 screen);
// The point of `space` that is seen where `object`'s point is seen, even through another camera.
inline Vec2 PointIn(const Object& space, const Object& object, Vec2 local = {}) {
  return FromScreen(space, ToScreen(object, local));
}

}  // namespace engine
