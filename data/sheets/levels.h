// The levels of the map, and what makes them easier.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/sheets/common.h"

namespace game {

namespace Level {
// One row for each level, and a last one for the trophy, which nobody plays. The build writes this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "Level_Sheet1";
  int id = 0;
  int Type = 0;        // a LevelBtnEnum
  int reduceStep = 0;  // moves added at every entry from the map, despite the name
  int ABType = 0;      // the kind that the difficulty rules see on iOS, for groups A and B; 0: `Type`
  int CDType = 0;      // and for groups C and D

  void Fields(auto& f) {
    f("id", id);
    f("Type", Type);
    f("reduceStep", reduceStep);
    f("ABType", ABType);
    f("CDType", CDType);
  }
};
}  // namespace Level

namespace LevelUpdate {
// Nothing reads this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "LevelUpdate_Sheet1";
  int id = 0;
  int Type = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Type", Type);
  }
};
}  // namespace LevelUpdate

namespace LowDifficultyLevelOptimization {
// Extra moves for players who won earlier levels narrowly. The first row that fits counts.
struct Sheet1 {
  static constexpr std::string_view kSheet = "LowDifficultyLevelOptimization_Sheet1";
  int id = 0;
  std::vector<int> level;                      // first and last of the levels whose moves left are summed
  std::vector<int> Startlevel;                 // first and last level that the rule is for
  std::vector<std::string> JudgingConditions;  // on that sum; see ConditionHolds
  int Type = 0;                                // a LevelBtnEnum
  int Branch = 0;                              // a PlayerType
  int Step = 0;

  void Fields(auto& f) {
    f("id", id);
    f("level", level);
    f("Startlevel", Startlevel);
    f("JudgingConditions", JudgingConditions);
    f("Type", Type);
    f("Branch", Branch);
    f("Step", Step);
  }
};
}  // namespace LowDifficultyLevelOptimization

namespace Resurrection {
// "ContinuousFail1" to "ContinuousFail7": price and gift of the continues of one attempt.
struct Sheet1 : Common::Sheet1 {
  static constexpr std::string_view kSheet = "Resurrection_Sheet1";
};

// Moves that are added to a continue for players who keep losing, by ascending Fail.
struct Sheet2 {
  static constexpr std::string_view kSheet = "Resurrection_Sheet2";
  int id = 0;
  std::string Describe;
  int Fail = 0;  // losses from which the row counts
  int Step = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("Fail", Fail);
    f("Step", Step);
  }
};
}  // namespace Resurrection

namespace CompetitionLevel {
// The stages of the trophy road, from 1 without gaps. The build writes this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "CompetitionLevel_Sheet1";
  int id = 0;
  int Type = 0;   // a LevelBtnEnum
  int level = 0;  // the level that is played

  void Fields(auto& f) {
    f("id", id);
    f("Type", Type);
    f("level", level);
  }
};

struct Sheet2 {
  static constexpr std::string_view kSheet = "CompetitionLevel_Sheet2";
  int id = 0;  // rank
  int reward = 0;

  void Fields(auto& f) {
    f("id", id);
    f("reward", reward);
  }
};
}  // namespace CompetitionLevel

}  // namespace game
