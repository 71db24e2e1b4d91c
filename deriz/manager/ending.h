#pragma once

#include "engine/core/hold.h"
#include "engine/core/routines.h"

namespace deriz {

class LevelRun;
class Outcome;

// The coins that a level with a coin goal would pay now; 0 for any other level.
int CoinsOf(const LevelRun& run);

// How a level ends. A win is followed by bonus time, in which spare moves and special pieces go off; a loss lasts
// only until the host adds moves.
class Ending {
 public:
  explicit Ending(LevelRun& run);

  // For the turn loop, on a board at rest: begins the win or the loss if it is due, and returns whether the level is
  // over. `refreshCount` is the number of shuffles since the last move.
  bool Decide(int refreshCount);
  // For the turn loop, in place of its ordinary pass once the level is won.
  void StepBonusTime();

 private:
  void Win();
  void PlanBonusTime();
  engine::Routine DelayCallLoseEvent(double delay);
  void SkipOnTap();
  void PlayRestUnseen();
  bool IsWinLooping();
  bool FireSpecials();
  bool SpendSpareMoves();
  void EndBonusTime();
  void LogScore() const;

  LevelRun& run;
  Outcome& outcome;
  int64_t winDelayBonusTime = 0;              // steps that the board still waits for the banner
  int64_t winForbidInteractionCountDown = 0;  // steps until a tap may skip the rest of the show
  bool isSkipped = false;
  engine::Hold skipping;
  engine::Routines routines;
};

}  // namespace deriz
