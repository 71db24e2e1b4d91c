// What the rest of the game is told when a level ends.
#pragma once

#include "data/level_kind.h"
#include "frame/messages/topic.h"

namespace game {

namespace ProConst {

// Sent when the goals are met. What the player staked on this level is now safe, though bonus time still runs. The
// value is that of `EliminateData::ClearanceNewLevel`.
inline constexpr Topic<bool> MESSAGE_BONUS_TIME{"MESSAGE_BONUS_TIME"};

}  // namespace ProConst

// What MESSAGE_UPDATE_VICTORY carries. It is sent before the next level is unlocked.
struct EliminateData {
  int Level = 0;
  int Score = 0;
  int AddScore = 0;  // above the level's best so far
  int Star = 0;
  int AddStar = 0;                 // above the level's best so far
  bool ClearanceNewLevel = false;  // It was the newest level, or one of the competition.
  LevelBtnEnum Type = LevelBtnEnum::Normal;
};

// What MESSAGE_UPDATE_FAIL carries.
struct EliminateFailData {
  static constexpr int kOutOfMoves = 0;
  static constexpr int kGivenUp = 1;

  int Level = 0;
  int FailureType = kOutOfMoves;
  bool ClearanceNewLevel = false;  // It was the newest level.
};

// What MESSAGE_FINISH_ELIMINATE_GAME carries.
struct EliminateGameFinishData {
  int Level = 0;
  bool IsWin = false;
  bool UtterFailed = false;     // The player has declined to continue.
  bool RefreshTooMany = false;  // reserved
};

// What MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME carries: the moments that can use up a rule of difficulty.
enum class LevelStrategyEndEnum { passThrough = 0, fail = 1, resurrection = 2, pay = 3, enter = 4 };

}  // namespace game
