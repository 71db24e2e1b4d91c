#pragma once

#include <functional>
#include <span>
#include <vector>

#include "deriz/rules/react_info.h"
#include "deriz/words/grid.h"
#include "engine/core/math.h"
#include "engine/core/routine.h"

namespace deriz {

class EliminateReact;
class LevelRun;

// No reaction can do anything more with such a piece.
bool IsGone(const EliminateItem* item);

// One family of reactions. Those that take time are routines which end when the reaction is complete: await one, or
// give it to `EliminateReact::Start`.
class ReactionPart {
 public:
  ReactionPart(LevelRun& run, EliminateReact& react) : run(run), react(react) {}

 protected:
  LevelRun& run;
  EliminateReact& react;
};

}  // namespace deriz
