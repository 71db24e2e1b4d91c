#pragma once

#include <vector>

#include "deriz/words/grid.h"

namespace deriz {

class EliminateGrid;

// One position that an effect reaches.
struct ShapeEntry {
  Coord offset;  // from the centre
  float delay;   // from the start of the effect to the hit
  float wave;    // how hard the pieces there are pushed
  bool grass;    // whether the effect brings grass there
};

using EffectShape = std::vector<ShapeEntry>;

EffectShape PlusShape(float delay, bool grass);
EffectShape SplashShape(bool grass);   // 3 x 3
EffectShape BombShape(bool grass);     // 5 x 5
EffectShape BigBombShape(bool grass);  // 9 x 9

enum class LineAxis { Row, Column };

// A line runs both ways from its centre, up to the edge of the page or to a piece that stops lines.
struct LineShape {
  EffectShape hits;
  EffectShape walls;  // on an open side it goes past the edge, so that the walls on the rim fall too
  // How far its beam flies to the right or up, and the other way.
  float distance;
  float oppositeDistance;
};

// The line carries grass from where it first meets some, or all the way if `grass` is set.
LineShape LineThrough(const Grid<EliminateGrid*>& cells, Coord centre, LineAxis axis, bool grass);

}  // namespace deriz
