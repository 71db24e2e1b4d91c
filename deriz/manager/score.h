#pragma once

#include <array>
#include <span>

#include "deriz/eliminate_types.h"
#include "deriz/rules/react_info.h"
#include "engine/core/event.h"

namespace engine {
class Log;
}

namespace deriz {

// The score of one play of a level, and the stars that it earns.
class EliminateScore {
 public:
  static constexpr int ScoreStep = 3000;  // for each move that is left at the win

  // Thresholds that are missing or don't rise become one more than the one before.
  EliminateScore(std::span<const int> levelScores, LevelDifficulty difficulty, engine::Log& log);

  // Counts a move, judged by its first two reactions, and resets the multipliers.
  void CountInteractionScore(std::span<const EliminateReactInfo> reactions);
  // Counts matches made by falling. The first after a move is worth twice its base, the next three times, and so on.
  void CountAutoScore(std::span<const EliminateReactInfo> reactions);
  // Counts a special piece or a combination that fires. With `shouldCountReactionStep`, the first of a move is worth
  // its base, the second twice that, and so on.
  void CountReactionScore(EliminateReactType reactionType, bool shouldCountReactionStep);
  void CountBonusTimeStepScore(int stepCount);
  void ResetCounter();

  ScoreInfo Score() const;
  int Stars() const;

  // Thresholds, score, stars.
  engine::Event<const std::array<int, 6>&, int, int> OnScoreChanged;

 private:
  void Add(long long points);

  engine::Log& log;
  std::array<int, 6> scores{};
  int maxStars;
  int score = 0;
  int derizOrSyntheticCounter = 1;
  int reactionCounter = 0;
};

}  // namespace deriz
