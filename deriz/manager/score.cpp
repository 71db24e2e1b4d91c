#include "deriz/manager/score.h"

#include <algorithm>
#include <limits>
#include <optional>
#include <string>

#include "engine/core/log.h"

namespace deriz {
namespace {

using Item = EliminateItemType;
using React = EliminateReactType;

constexpr int ScoreDeriz = 30;
constexpr int ScoreSyntheticMissle = 60;
constexpr int ScoreSyntheticLine = 60;
constexpr int ScoreSyntheticBomb = 90;
constexpr int ScoreSyntheticExchange = 90;
constexpr int ScoreReactionMissleMissle = 180;
constexpr int ScoreReactionMissleLine = 180;
constexpr int ScoreReactionMissleBomb = 180;
constexpr int ScoreReactionMissleExchange = 2000;
constexpr int ScoreReactionLineLine = 300;
constexpr int ScoreReactionLineBomb = 1000;
constexpr int ScoreReactionLineExchange = 2000;
constexpr int ScoreReactionBombBomb = 300;
constexpr int ScoreReactionBombExchange = 2000;
constexpr int ScoreReactionExchangeExchange = 3000;
constexpr int SecondBase = 10000;

// Matches, by the special piece that they make. The log names a move by a key that is made up of these numbers.
enum class SyntheticType { None = 0, Deriz = 110, Missle = 120, Line = 130, Bomb = 140, Exchange = 150 };

struct MatchValue {
  Item makes;
  SyntheticType code;
  int base;
};

constexpr MatchValue kMatches[] = {
    {Item::None, SyntheticType::Deriz, ScoreDeriz},
    {Item::Missle, SyntheticType::Missle, ScoreSyntheticMissle},
    {Item::Vertical, SyntheticType::Line, ScoreSyntheticLine},
    {Item::Horizon, SyntheticType::Line, ScoreSyntheticLine},
    {Item::Bomb, SyntheticType::Bomb, ScoreSyntheticBomb},
    {Item::Exchange, SyntheticType::Exchange, ScoreSyntheticExchange},
};

struct FiringValue {
  React type;
  int base;
  bool single;  // one special piece, which a swap can fire beside a match
};

constexpr FiringValue kFirings[] = {
    {React::missle, ScoreSyntheticMissle, true},
    {React::trippleMissle, ScoreReactionMissleMissle, false},
    {React::horizon, ScoreSyntheticLine, true},
    {React::vertical, ScoreSyntheticLine, true},
    {React::cross, ScoreReactionLineLine, false},
    {React::horizonMissle, ScoreReactionMissleLine, false},
    {React::verticalMissle, ScoreReactionMissleLine, false},
    {React::bomb, ScoreSyntheticBomb, true},
    {React::bigBomb, ScoreReactionBombBomb, false},
    {React::bombMissle, ScoreReactionMissleBomb, false},
    {React::lineBomb, ScoreReactionLineBomb, false},
    {React::exchangeBall, ScoreSyntheticExchange, true},
    {React::ruinBall, ScoreReactionExchangeExchange, false},
    {React::missleBall, ScoreReactionMissleExchange, false},
    {React::lineBall, ScoreReactionLineExchange, false},
    {React::bombBall, ScoreReactionBombExchange, false},
};

const MatchValue* MatchMaking(Item type) {
  const auto* found = std::ranges::find(kMatches, type, &MatchValue::makes);
  return found == std::end(kMatches) ? nullptr : found;
}

const MatchValue* MatchOf(const EliminateReactInfo& react) {
  return react.reactType == React::synthetic ? MatchMaking(react.syntheticType) : nullptr;
}

const FiringValue* FiringOf(React type) {
  const auto* found = std::ranges::find(kFirings, type, &FiringValue::type);
  return found == std::end(kFirings) ? nullptr : found;
}

bool IsSingleFiring(const EliminateReactInfo& react) {
  const FiringValue* firing = FiringOf(react.reactType);
  return firing && firing->single;
}

// Firings bring nothing here: they are counted when they go off.
std::optional<int> MoveScore(std::span<const EliminateReactInfo> move) {
  const MatchValue* first = MatchOf(move[0]);
  if (move.size() == 1) {
    if (first) return first->base;
    return FiringOf(move[0].reactType) ? std::optional(0) : std::nullopt;
  }
  const MatchValue* second = MatchOf(move[1]);
  // The better of two matches counts double; so does a match beside a firing.
  if (first && second) return 2 * std::max(first->base, second->base) + std::min(first->base, second->base);
  if (first && IsSingleFiring(move[1])) return 2 * first->base;
  if (second && IsSingleFiring(move[0])) return 2 * second->base;
  return std::nullopt;
}

int KeyOf(const EliminateReactInfo& react) {
  if (react.reactType != React::synthetic) return static_cast<int>(react.reactType);
  const MatchValue* match = MatchOf(react);
  return static_cast<int>(match ? match->code : SyntheticType::None);
}

}  // namespace

EliminateScore::EliminateScore(std::span<const int> levelScores, LevelDifficulty difficulty, engine::Log& log)
    : log(log), maxStars(difficulty == LevelDifficulty::Normal ? 3 : 6) {
  int previous = 0;
  for (size_t i = 0; i < scores.size(); ++i) {
    const int least = previous == std::numeric_limits<int>::max() ? previous : previous + 1;
    previous = scores[i] = i < levelScores.size() ? std::max(levelScores[i], least) : least;
  }
}

void EliminateScore::CountInteractionScore(std::span<const EliminateReactInfo> reactions) {
  ResetCounter();
  const std::optional<int> points = MoveScore(reactions);
  if (!points) {
    const int key = KeyOf(reactions[0]) + (reactions.size() > 1 ? KeyOf(reactions[1]) * SecondBase : 0);
    log.Info("<color=red>当前操作被判定为未知操作，么有分数，操作映射下标为" + std::to_string(key) + "</color>");
  }
  Add(points.value_or(0));
}

void EliminateScore::CountAutoScore(std::span<const EliminateReactInfo> reactions) {
  long long points = 0;
  for (const EliminateReactInfo& react : reactions) {
    ++derizOrSyntheticCounter;
    if (const MatchValue* match = MatchMaking(react.syntheticType)) points += derizOrSyntheticCounter * match->base;
  }
  Add(points);
}

void EliminateScore::CountReactionScore(EliminateReactType reactionType, bool shouldCountReactionStep) {
  const int step = shouldCountReactionStep ? ++reactionCounter : 1;
  const FiringValue* firing = FiringOf(reactionType);
  Add(firing ? step * firing->base : 0);
}

void EliminateScore::CountBonusTimeStepScore(int stepCount) { Add(static_cast<long long>(stepCount) * ScoreStep); }

void EliminateScore::ResetCounter() {
  derizOrSyntheticCounter = 1;
  reactionCounter = 0;
}

ScoreInfo EliminateScore::Score() const { return {{scores.begin(), scores.end()}, score, Stars()}; }

int EliminateScore::Stars() const {
  return std::min(static_cast<int>(std::ranges::upper_bound(scores, score) - scores.begin()), maxStars);
}

void EliminateScore::Add(long long points) {
  score = static_cast<int>(std::min<long long>(score + points, std::numeric_limits<int>::max()));
  OnScoreChanged.Raise(scores, score, Stars());
}

}  // namespace deriz
