#pragma once

#include <optional>

#include "deriz/words/grid.h"
#include "engine/core/object.h"
#include "engine/draw/visual.h"

namespace deriz {

// Shows only the part of its branch that lies within a cell.
class CellWindow : public engine::Visual {
 public:
  using Visual::Visual;
  void Affect(engine::Branch& branch) const override {
    if (!cell) return;
    const engine::Vec2 corner = engine::Vec2{GRID_SIDE_SIZE, GRID_SIDE_SIZE} / 2;
    branch.clip = engine::Box{*cell - corner, *cell + corner}.Through(branch.toWorld);
  }

  std::optional<engine::Vec2> cell;  // its middle, relative to the object; if empty, all is shown
};

inline void ShowWithinCell(engine::Object& object, std::optional<engine::Vec2> cell) {
  CellWindow* window = object.Get<CellWindow>();
  (window ? *window : object.Add<CellWindow>()).cell = cell;
}

}  // namespace deriz
