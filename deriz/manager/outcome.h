#pragma once

#include "deriz/eliminate_types.h"
#include "engine/core/event.h"
#include "engine/core/routine.h"

namespace deriz {

class LevelRun;

// How a level ends. A win is followed by bonus time, in which spare moves and special pieces go off; a loss lasts
// only until the host adds moves.
class Outcome {
 public:
  explicit Outcome(LevelRun& run);

  // For the turn loop, on a board at rest: begins the win or the loss if it is due, and answers whether the level is
  // over. `refreshCount` is the number of shuffles since the last move.
  bool Decide(int refreshCount);
  // For the turn loop, in place of its ordinary pass once the level is won.
  void StepBonusTime();

  // For buttons. These only ask: the goals are met, or the moves are gone, whether or not the board rests yet.
  bool IsWin() const;
  bool IsLose() const;

  bool IsInWinState() const { return isWin; }
  bool IsWinBonusEnd() const { return isWinBonusTimeEnd; }
  GameState State() const;
  // The host has been told of the win, or of the loss.
  bool HasEnded() const;

  // For the display.
  engine::Event<> won;         // the banner comes, and the prompt to tap if the host wants it
  engine::Event<> bonusEnded;  // they go

 private:
  void Win();
  void PlanBonusTime();
  engine::Routine DelayCallLoseEvent(double delay);
  bool IsWinLooping();
  bool SkipOnTap();
  bool FireSpecials();
  bool SpendSpareMoves();
  void EndBonusTime();
  void LogScore() const;

  LevelRun& run;
  bool isWin = false;
  bool isWinBonusTimeEnd = false;
  bool isLose = false;
  bool isLossReported = false;
  int64_t winDelayBonusTime = 0;              // steps that the board still waits for the banner
  int64_t winForbidInteractionCountDown = 0;  // steps until a tap may end bonus time
  engine::Routines routines;
};

}  // namespace deriz
