#pragma once

#include <span>
#include <vector>

#include "deriz/words/grid.h"
#include "engine/draw/drawable.h"

namespace deriz {

// The path of an arrow through one cell: a curve from the edge where things come in to the edge where they leave.
struct EliminateConveyerBeltSegment {
  engine::Vec2 startPoint, stayPoint, endPoint;
};

// The arrows of a belt. They rest on the edges between its cells, where no piece hides them, and ride with the pieces.
// Its object's position is the middle of cell (0, 0), and its picture points to the right.
class EliminateConveyerBeltMove : public engine::Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("size", size); }
  void Draw(engine::Painter& painter) override;

  // At least two cells, in the order in which things pass them.
  void SetMoveSegments(std::span<const Coord> path, bool closed);
  // How far the running step has come; 0 at rest.
  void SetRate(float share) { rate = share; }

 private:
  float size = 0.3f;
  std::vector<EliminateConveyerBeltSegment> moveSegments;
  bool isLoop = false;
  float rate = 0;
};

}  // namespace deriz
