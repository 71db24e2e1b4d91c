#include "deriz/manager/outcome.h"

#include "deriz/manager/targets.h"

namespace deriz {

bool Outcome::IsWin() const { return isWin || targets.IsWinned(/*isJustState=*/false); }
bool Outcome::IsLose() const { return !IsWin() && targets.IsLosed(); }

GameState Outcome::State() const {
  if (isWin) return GameState::WIN;
  return isLose && IsLose() ? GameState::LOSE : GameState::PLAYING;
}

bool Outcome::HasEnded() const { return isWinBonusTimeEnd || (State() == GameState::LOSE && isLossReported); }

}  // namespace deriz
