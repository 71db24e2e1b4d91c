#pragma once

#include "engine/ui/rect.h"

namespace engine {

// Lines up the children that are on and have a rectangle, each at its own size, whatever its scale. Across, a child
// that stretches keeps its anchors. `enabled = false` leaves them where they are.
class Stack : public Component, private Sizer {
 public:
  void Fields(auto& f) { f("spacing", spacing), f("padding", padding), f("align", alignment), f("fit", fits); }
  void Create() override;
  void ChildrenChanged() override;

  // The children with their spacing and the padding.
  Vec2 ContentSize();

 protected:
  Stack(Object& object, bool upright) : Component(object), upright(upright) {}

 private:
  friend class Rect;

  Vec2 Fit(Vec2 size) override;
  void Arrange();
  void Measure();
  void PlaceChildren();

  const bool upright;
  float spacing = 0;
  Margins padding;
  Spot alignment;
  bool fits = false;  // its own length becomes that of its content
  Vec2 content;
  uint64_t arrangedAt = 0;
};

// From left to right.
class Row : public Stack {
 public:
  explicit Row(Object& object) : Stack(object, false) {}
};

// From the top down.
class Column : public Stack {
 public:
  explicit Column(Object& object) : Stack(object, true) {}
};

}  // namespace engine
