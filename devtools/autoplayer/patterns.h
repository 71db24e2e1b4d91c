// The matches that the automatic player knows. Every position is an offset from one piece: rows up and columns to the
// right.
#pragma once

#include <span>

#include "devtools/autoplayer/combination.h"
#include "devtools/autoplayer/evaluation.h"

namespace deriz::autoplayer {

struct Drag {
  Coord from, to;
};

// More pieces of the same colour, with which a swap makes a special piece.
struct Extension {
  FixedList<Coord, 2> same;
  CombinationType kind;
  Drag drag;
  Coord centre;                  // of the new piece
  FixedList<Coord, 4> partners;  // where a special piece would be welcome
};

// Three pieces that one swap puts in a line.
struct Pattern {
  struct Falling {
    Coord at;
    NormalDerizType side = NormalDerizType::LEFT;
  };

  std::array<Coord, 2> same;
  Coord loose;  // the swap's other piece
  Drag drag;
  FixedList<Falling, 2> falling;  // pieces that may make something after the match
  std::optional<Drag> drop;       // of the piece above a match in a column
  std::span<const Extension> extensions;
};

// The patterns, in the order in which they are tried.
std::span<const Pattern> Patterns();

}  // namespace deriz::autoplayer
