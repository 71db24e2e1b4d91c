#include "analytics/reporters/user_level_tracker.h"

#include "analytics/tracker.h"

namespace game {

UserLevelTracker::UserLevelTracker(Context& context, int startLevel, int endLevel, std::array<int, 2> levelScores)
    : context(context),
      startLevel(startLevel),
      endLevel(endLevel),
      levelScores(levelScores),
      leftSteps(context.store, "UserLevelTrack-LeftStep"),
      newPlayer(context.store, "UserLevelTrack-NewPlayer") {}

void UserLevelTracker::OnGameWinned(int level, int leftStep) {
  const bool counted = level >= startLevel && level <= endLevel;
  if (counted && level == 1) newPlayer.Set(true);
  if (!newPlayer.Get()) return;
  if (counted) leftSteps.Add(leftStep);
  if (level >= endLevel) ReportGrade();
}

void UserLevelTracker::ReportGrade() {
  Tracker& tracker = context.Get<Tracker>();
  const int sum = leftSteps.Get();
  if (sum < levelScores[0]) {
    tracker.TrackEvent("player_level_low", {});
    return;
  }
  tracker.TrackEvent("player_level_high_middle", {});
  tracker.TrackEvent(sum < levelScores[1] ? "player_level_middle" : "player_level_high", {});
}

}  // namespace game
