#include "devtools/autoplayer/scoring.h"

#include <algorithm>

namespace deriz::autoplayer {
namespace {

using enum EliminateItemType;
using Kind = CombinationType;

constexpr int kBlockersForGrass = 6;
constexpr int kCollectedColour = 30;
constexpr int kMissedLastChance = -1000;

}  // namespace

int Scoring::ClearLevel(int ScoreAdd) const {
  if (TargetHaveOp()) return 0;
  return ScoreOfKind() + AddBaseScore() + ScoreAdd + NextOneStepScoreAdd() + NextBoosterNormalScoreAdd() +
         AddDerizHaveGrassScore() + HaveRocketOrBlankerScore() + LastOneStepHaveMissileScore();
}

int Scoring::ScoreOfKind() const {
  const int base = Score(move.combinationType);
  switch (move.combinationType) {
    case Kind::DERIZ:
      return base + DerizTopBoosterDropScore() + CheckTargetItemBooster();
    case Kind::BOOSTERANDBOOSTER:
      return Score(moved.boosterType()) + Score(target.boosterType()) + DoubleBoosterScore() +
             DoubleBoosterBottomHaveGrass() + MissileAddBoosterScore();
    case Kind::CLICKBOOSTER:
      return ClickScore(target.boosterType()) + DoubleClickHaveGrass(target);
    case Kind::BOOSTERANDNORMAL:
      return DoubleClickHaveGrass(target) + ColorAndDeriz6() + CheckTargetItemBooster();
    default:
      return base + CombaMiddleAroundHaveBooster() + CheckTargetItemBooster() + CombaTargetItemBooster();
  }
}

int Scoring::Score(CombinationType combinationType) const {
  switch (combinationType) {
    case Kind::DERIZ:
      return weights.Comba_Deriz + CountUpDownHaveBooster();
    case Kind::HORIZONTAL:
      return weights.Comba.Horizontal;
    case Kind::VERTICAL:
      return weights.Comba.Vertical;
    case Kind::COLOR:
      return weights.Comba.Color;
    case Kind::MISSILE:
      return weights.Comba.Missile + worth.GetMissileCombaScore();
    case Kind::BOMB:
      return weights.Comba.Bomb;
    default:
      return 0;
  }
}

int Scoring::CountUpDownHaveBooster() const {
  int best = std::max(0, worth.GetTowardsIsBooster(target.At(), Beside::UpAndDown));
  for (const Coord at : move.items) best = std::max(best, worth.GetTowardsIsBooster(at, Beside::UpAndDown));
  return best;
}

int Scoring::AddBaseScore() const {
  int sum = 0;
  for (const Coord at : move.items) sum += board.middleItem[at]->baseClearScore;
  return sum;
}

// A swap sets off the piece that it pushes aside.
int Scoring::CheckTargetItemBooster() const {
  if (move.triggerType != TriggerType::SWITCH) return 0;
  return target.itemType == Bomb ? -100 : target.itemType == Exchange ? -300 : 0;
}

// It is a bad trade to spend a special piece on making a lesser one.
int Scoring::CombaTargetItemBooster() const {
  const auto spends = [&](EliminateItemType type) { return target.itemType == type || moved.itemType == type; };
  if (!move.IsBoosterComba() || move.combinationType == Kind::COLOR) return 0;
  if (move.combinationType == Kind::BOMB) return spends(Exchange) ? -300 : 0;
  return spends(Exchange) ? -500 : spends(Bomb) ? -200 : 0;
}

// Grass spreads from one cell of a match to the others.
int Scoring::AddDerizHaveGrassScore() const {
  const auto onGrass = std::ranges::count_if(move.items, [&](Coord at) { return board.bottomGrassItem[at]; });
  return onGrass > 0 && onGrass < std::ssize(move.items) ? kBlockersForGrass * weights.Obstaic_base : 0;
}

int Scoring::HaveRocketOrBlankerScore() const {
  const bool collected = move.items.size() > 1 && board.HaveRocketOrBlanker(board.middleItem[move.items[1]]->itemType);
  return collected ? kCollectedColour : 0;
}

// A missile would find the last piece by itself.
int Scoring::LastOneStepHaveMissileScore() const {
  const bool lastChance = board.readings.Level_Step == 1 && board.readings.Now_TargetCount == 1;
  return lastChance && move.IsMatch() && board.GamingHaveMissile() ? kMissedLastChance : 0;
}

bool Scoring::TargetHaveOp() const {
  const auto covered = [&](Coord at) { return board.topItem[at] || board.topItemTableCloth[at]; };
  return covered(target.At()) || covered(moved.At());
}

}  // namespace deriz::autoplayer
