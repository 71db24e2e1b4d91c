#pragma once

#include <map>
#include <vector>

#include "data/level_kind.h"
#include "deriz/eliminate_types.h"
#include "frame/run_notes.h"

namespace game {

enum class GameDataEnum;

// Adds the level being played, which only levelflow/ writes.
struct TemporaryData : RunNotes {
  static constexpr int kMapLevel = 1;
  static constexpr int kCompetitionLevel = 2;

  bool IsUsePrePro(deriz::PrePropType prop) const;
  // These props, and no others, are in use from now on.
  void UpdatePreProState(const std::vector<deriz::PrePropType>& props);

  int GetUseInProCount(deriz::PropType booster) const;
  void AddUseInProCount(deriz::PropType booster) { ++InPropUseCount[booster]; }
  void ResetUseInProCount() { InPropUseCount.clear(); }

  // The level that is played, is about to be, or was played last.
  bool IsInLevel = false;  // It is on the screen.
  int InLevel = 0;
  int InLevelType = kMapLevel;
  bool InNewLevel = false;
  LevelBtnEnum LevelEnum = LevelBtnEnum::Normal;
  int InClearanceLevel = 0;        // its row in CompetitionLevel::Sheet1
  int RecordInClearanceLevel = 0;  // the competition's own count when the pre-level form opened

  // What went into this attempt.
  int CoinResurrec = 1;                    // 1 + the continues for coins; picks the next price
  int ADResurrec = 0;                      // continues for videos
  int DepositLife = 0;                     // 1 while a life is held that a win gives back
  std::vector<GameDataEnum> DepositProps;  // paid for a level that is not on the screen yet
  bool IsWatchPreProVideo = false;
  std::map<deriz::PrePropType, bool> PrePropUseState;
  std::map<deriz::PropType, int> InPropUseCount;
};

}  // namespace game
