#pragma once

#include <string>
#include <vector>

#include "deriz/elements/looks/glide.h"
#include "deriz/words/grid.h"
#include "engine/draw/drawable.h"

namespace deriz {

// The music of a phonograph over the cells that it holds: a band of its colour, staff lines, and notes that bob. Its
// object's position is the middle of cell (0, 0).
class MusicShow : public engine::Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) {
    Drawable::Fields(f), f("lineColor", lineColor), f("lines", lines), f("lineWidth", lineWidth);
    f("bandWidth", bandWidth), f("notes", notes), f("noteSize", noteSize), f("noteWaveRange", noteWaveRange);
    f("noteWaveSpeed", noteWaveSpeed), f("growTime", growTime), f("hideTime", hideTime);
  }
  void Draw(engine::Painter& painter) override;

  void SetSource(Coord phonograph, EliminateDirection direction);
  void SetReach(int gridCount, bool playSpreadAnimation);

 private:
  void DrawStrip(engine::Painter& painter, float length, float aside, float width, engine::Color tint) const;

  engine::Color lineColor;
  std::vector<float> lines;  // how far each lies from the middle
  float lineWidth = 0.02f, bandWidth = 0.7f;
  std::vector<std::string> notes;  // one on each cell, in turn
  float noteSize = 0.3f, noteWaveRange = 0.1f, noteWaveSpeed = 2;
  float growTime = 0.4f, hideTime = 0.25f;

  engine::Vec2 mouth, along;
  Glide reach;  // in cells
};

}  // namespace deriz
