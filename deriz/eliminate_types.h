// The types that the match module shares with its host. The numbers are saved and sent: never change them.
#pragma once

#include <string>
#include <vector>

#include "deriz/words/item_type.h"

namespace deriz {

enum class LoadingState { OK = 0, LEVEL_DATA_ERROR = 1, RESOURCE_NOT_READY = 2, AREADY_SHOWING = 3 };

// NotSet asks for the difficulty that the module's own table gives the level.
enum class LevelDifficulty { Normal = 0, Hard = 1, SuperHard = 2, NotSet = 3 };

// A segment of players. It chooses the variant of a level's text, its extra moves and its default difficulty.
enum class PlayerType { None = 0, A = 1, B = 2, C = 3, D = 4, E = 5, F = 6, G = 7 };

// The boosters on the buttons below the board.
enum class PropType { Hammer = 0, Horizon = 1, Vertical = 2, Shuffle = 3, None = 4 };

// The booster that would finish a level.
enum class UIPropType { None = 0, Hammer = 1, Horizon = 2, Vertical = 3, Shuffle = 4 };

// Special pieces that are put on the board from outside.
enum class PrePropType { Bomb = 0, Line = 1, Missle = 2, Exchange = 3, None = 4 };

// The figure that brings the props of a live event.
enum class ActivityPropSendShowStyle { None = 0, Three1 = 1, Three2 = 2, Three3 = 3 };

enum class EliminateLanguage { EN = 0, CH = 1 };

enum class DynamicStrategy { None = 0, Hard = 1, Easy = 2, AlmostWin = 3 };

enum class GameState { PLAYING = 0, WIN = 1, LOSE = 2 };

// One goal of a level, for forms that list goals.
struct TargetInfo {
  EliminateItemType type = EliminateItemType::None;
  int count = 0;
  std::string icon;  // the path of a picture

  bool operator==(const TargetInfo&) const = default;
};

struct ScoreInfo {
  std::vector<int> scores;  // the six star thresholds; none before the first level
  int score = 0;
  int star = 0;
};

// How many special pieces of each kind came from matches, colour balls, spare moves and the host's `preProps`.
struct SyntheticInfo {
  int missleCount = 0;
  int horizonCount = 0;
  int verticalCount = 0;
  int bombCount = 0;
  int exchangeCount = 0;
};

struct DynamicStrategyInfo {
  DynamicStrategy type = DynamicStrategy::None;
  int gear = 0;
};

struct LevelBasicInfor {
  int level = -1;
  int playTimes = -1;
  int retryTimes = 0;  // how often moves were added while none were left, over all levels since start-up
  LevelDifficulty difficulty = LevelDifficulty::Normal;
};

}  // namespace deriz
