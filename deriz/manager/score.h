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

  // A move, judged by its first two records. Starts the multipliers afresh.
  void CountInteractionScore(std::span<const EliminateReactInfo> reactions);
  // Matches made by falling. Each is worth its base once more than the one before it.
  void CountAutoScore(std::span<const EliminateReactInfo> reactions);
  // A special piece or a combination that fires. With `shouldCountReactionStep` the firings of a move grow likewise.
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
