#pragma once

#include "deriz/eliminate_types.h"
#include "engine/core/event.h"

namespace deriz {

class Targets;

// Whether the level goes on, is won or is lost. `Ending` decides it.
class Outcome {
 public:
  explicit Outcome(const Targets& targets) : targets(targets) {}

  // For buttons. Whether the goals are met, or the moves are used up, even while the board still moves.
  bool IsWin() const;
  bool IsLose() const;

  bool IsInWinState() const { return isWin; }
  bool IsWinBonusEnd() const { return isWinBonusTimeEnd; }
  GameState State() const;
  // Whether the host has been told of the win or the loss.
  bool HasEnded() const;

  // For the display.
  engine::Event<> won;         // the banner comes, and the prompt to tap if the host wants it
  engine::Event<> lost;        // the moves are gone, and the host will be told in a moment
  engine::Event<> bonusEnded;  // banner and prompt disappear

 private:
  friend class Ending;

  const Targets& targets;
  bool isWin = false;
  bool isWinBonusTimeEnd = false;
  bool isLose = false;
  bool isLossReported = false;
};

}  // namespace deriz
