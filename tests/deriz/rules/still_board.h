#pragma once

#include "tests/deriz/level_from.h"
#include "tests/deriz/rules/ruled_page.h"

namespace deriz {

// A level whose turn loop stands still: nothing matches, falls or is shuffled unless the test asks for it.
class StillBoard : public MatchGame {
 public:
  explicit StillBoard(const std::string& drawing, uint64_t seed = 1);

  EliminateGrid& Cell(int h, int w) const { return MatchGame::Cell({h, w}); }
  EliminateItem& Piece(int h, int w) const { return *Cell(h, w).GetDerizItem(); }

  // One step with a check for falls, in the turn loop's order.
  void StepFalls();
  // Asks for a check, and steps until nothing has moved for longer than a vacated cell stays locked.
  void LetFall();
  // Runs the rehearsal that was asked for, as the end of a step would.
  void Rehearse();

  LevelRun& run;

 private:
  LevelRun& Open(const std::string& drawing);
};

}  // namespace deriz
