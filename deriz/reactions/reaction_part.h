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

// Whether the piece is null, dying or switched off, so that no reaction can do anything more with it.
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
