#pragma once

#include "deriz/rules/combinations.h"
#include "deriz/rules/hints.h"
#include "deriz/rules/matches.h"
#include "deriz/rules/missile_aim.h"
#include "deriz/rules/prop_cells.h"
#include "deriz/rules/shuffles.h"

namespace deriz {

// Every question that a level asks about its current page. The answers never change the board.
class EliminateRule : public Matches,
                      public Combinations,
                      public Hints,
                      public MissileAim,
                      public Shuffles,
                      public PropCells {
 public:
  explicit EliminateRule(RuleHost& level)
      : Matches(level),
        Combinations(level),
        Hints(level),
        MissileAim(level),
        Shuffles(level, *this),
        PropCells(level) {}
};

}  // namespace deriz
