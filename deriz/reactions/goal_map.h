#pragma once

#include <optional>
#include <vector>

#include "deriz/words/grid.h"

namespace deriz {

class BoardHost;
class EliminatePage;
class Targets;

// What an imagined action would do to the page.
struct ImaginedHits {
  Grid<int> gridReactionCount;
  Grid<bool> grassSpread;
  int missileCount = 0;  // each may be spent on any one hit
};

// Where the goals of a level stand on the page, and how many hits they need.
struct GoalMap {
  // Empty if the page holds fewer pieces than the goals need, or something that can't be judged by counting hits.
  static std::optional<GoalMap> Of(const EliminatePage& page, const Targets& targets);

  // Whether these hits and missiles would meet all goals.
  bool AlmostJudge(const ImaginedHits& hits, const BoardHost& level) const;

  bool grassIsTarget = false;
  Grid<bool> grass;  // true where no more is needed: on cells that have it, and on holes
  Grid<EliminateItemType> targetTypeGrids;
  Grid<int> itemIDGrids{-1};       // the cells of one object share an id
  std::vector<int> itemTotalLife;  // by id
  Grid<int> waferBiscuitLifeGrids;
  Grid<bool> pathToLongGrids;  // on the way to an exit, where a missile won't do
  Grid<int> hitsToOpen{1};     // more at a doughnut's exit, where ice or a crate may be in the way
};

}  // namespace deriz
