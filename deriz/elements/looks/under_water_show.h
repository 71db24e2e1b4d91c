#pragma once

#include "deriz/elements/looks/area_show.h"

namespace deriz {

// Glints that come and go on the cells of the area above it in the tree.
class EliminateUnderWaterEffect : public engine::Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("size", size), f("period", period); }
  void Draw(engine::Painter& painter) override;

 private:
  float size = 0.2f;
  float period = 3;  // seconds between two glints of a cell
};

// A pond, with the area "ice" on those of its cells that are still frozen.
class EliminateUnderWaterShow : public AreaShow {
 public:
  using AreaShow::AreaShow;
  void SetUnderIce(const Grid<bool>& frozen);
};

}  // namespace deriz
