#pragma once

#include <string>
#include <vector>

#include "deriz/board/level/level_data.h"
#include "deriz/words/grid.h"

namespace deriz {

// The paths that pieces take across a page that `CheckLevel` has passed.
class PiecePaths {
 public:
  explicit PiecePaths(const EliminatePageData& page);

  // Where a piece can go next, the straight path first.
  std::vector<Coord> After(Coord at) const;
  bool LeadsIntoHole(Coord at) const;
  // Whether any path from `start` leads back to it. None of them may lead into a hole.
  bool LeadsBackTo(Coord start) const;
  // Whether a piece gets from `start` back to it if it always takes the first path, and no portal.
  bool IsOnRing(Coord start) const;

 protected:
  Grid<const EliminateGridData*> cells;
};

// What can keep a page from ever coming to rest, a line for each: paths into a hole, rings, spawners whose pieces
// always match, and a wind without a pause.
std::vector<std::string> EndlessMotionFaults(const EliminatePageData& page);

}  // namespace deriz
