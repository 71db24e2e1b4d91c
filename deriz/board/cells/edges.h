#pragma once

#include "deriz/words/grid.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {
class Object;
}

namespace deriz {

class EliminateGrid;

// A step of `cells` cells in a direction, in world units.
constexpr engine::Vec3 Towards(EliminateDirection direction, float cells = 1) {
  const Coord step = Offset(direction);
  return engine::Vec3(step.w, step.h) * (GRID_SIDE_SIZE * cells);
}

// How far to turn a marker that is drawn for pieces falling down.
constexpr float MarkerAngle(EliminateDirection direction) {
  constexpr float kAngles[] = {180, 0, -90, 90, 0};
  return kAngles[ToInt(direction)];
}

// A piece that falls out of the inner cell comes back just before the outer one. A portal keeps the directions that
// its cells had when the page was built.
struct EliminatePortal {
  EliminateGrid* innerGrid;
  EliminateGrid* outterGrid;
  EliminateDirection direction;
  EliminateDirection outDirection;

  // Where a piece vanishes, and where it comes out.
  engine::Vec3 Position() const;
  engine::Vec3 FreightStation() const;
};

// A wall. The cells on its two sides share it.
struct EliminateClapBoard {
  EliminateGrid* grid;
  EliminateDirection direction;
  EliminateGrid* nextGrid;  // null where there is no cell beyond it
  engine::Ref<engine::Object> object;
};

}  // namespace deriz
