#pragma once

#include "deriz/words/grid.h"
#include "engine/draw/drawable.h"
#include "engine/motion/curve.h"

namespace deriz {

// Which way the pieces of each cell fall, and how many seconds after the start of a gust it gets there.
struct WindMap {
  Grid<EliminateDirection> directions{EliminateDirection::None};
  Grid<float> delays;
};

// Gusts that sweep along the pieces' paths, and last a second in each cell. Its object's position is the middle of cell
// (0, 0), and its picture blows to the right.
class WindShow : public engine::Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("alphas", alphas), f("moves", moves), f("scales", scales); }
  void Draw(engine::Painter& painter) override;

  void Blow(const WindMap& wave);
  bool IsBlowing() const;

 private:
  engine::Curve alphas, moves, scales;
  WindMap map;
  double startTime = 0, endTime = 0;
};

}  // namespace deriz
