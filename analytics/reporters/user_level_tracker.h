#pragma once

#include <array>

#include "frame/store/data_mgr.h"

namespace game {

struct Context;

// Grades a new player, for analytics, by the moves that were left at the end of each of the first levels.
class UserLevelTracker {
 public:
  // `levelScores` are the lowest sums of an average and of a good player.
  UserLevelTracker(Context& context, int startLevel, int endLevel, std::array<int, 2> levelScores);

  void OnGameWinned(int level, int leftStep);

 private:
  void ReportGrade();

  Context& context;
  int startLevel, endLevel;
  std::array<int, 2> levelScores;
  SavedValue<int> leftSteps;
  SavedValue<bool> newPlayer;
};

}  // namespace game
