#pragma once

#include "deriz/manager/gate.h"
#include "engine/core/event.h"
#include "engine/core/routines.h"

namespace deriz {

// The moves of a level: how many are left, and the number that the player sees, which counts up to added moves.
class MoveCounter {
 public:
  static constexpr double kCountUpGap = 0.15;

  // A level begins with at least one move.
  MoveCounter(engine::Scene& scene, int budget);

  int Left() const { return interactionCountDown; }
  int Shown() const { return interactionCountDownOrigin; }
  int Used() const { return interactionUsedCount; }
  // What was left after the last move or addition. Bonus time doesn't lower it.
  int LeftInPlay() const { return interactionLeftCount; }
  // The budget and all additions.
  int Total() const { return interactionTotalCount; }
  bool IsCountingUp() const { return countingUp; }

  // A swap that slides may yet turn out to be a move. Until that is known, it reserves one.
  bool HasFree() const { return reserved.BarCount() < Left(); }
  engine::Hold Reserve() { return reserved.Bar(); }

  void Use();
  // These two don't change how many moves the player has.
  void AddInteractionUsedCount(int count) { interactionUsedCount += count; }
  void SetInteractionLeftCount(int count) { interactionLeftCount = count; }
  // `count` may be negative, but never takes the only move of a level that hasn't begun.
  void Add(int count, bool silent);
  // Call it when bonus time turns a move into a special piece.
  void MinusOneInteractionShow();
  // Call it when bonus time has found no cell for the remaining moves.
  void DropRest() { Set(0, false); }

  // For the display. `fell` comes before `changed`. So does the beginning of counting up, which may go on after it.
  engine::Event<int> fell;     // the number went down, or stayed
  engine::Event<int> changed;  // the moves that are left
  engine::Event<> countUpBegan;
  engine::Event<int> countedUp;  // the number shown; one every `kCountUpGap` seconds, the first at once
  engine::Event<> countUpEnded;

 private:
  void Set(int moves, bool silent);
  engine::Routine CountUp();

  int interactionCountDown;
  int interactionCountDownOrigin;
  int interactionLeftCount;
  int interactionTotalCount;
  int interactionUsedCount = 0;
  bool countingUp = false;
  Gate reserved;
  engine::Routines routines;
};

}  // namespace deriz
