#pragma once

#include "devtools/autoplayer/combination.h"
#include "devtools/autoplayer/evaluation.h"

namespace deriz::autoplayer {

// The rules that add up to the score of one move. Both of its arguments must outlive it.
class Scoring {
 public:
  Scoring(const Evaluation& worth, const Combination& move)
      : worth(worth),
        board(worth.board),
        weights(worth.weights),
        move(move),
        moved(move.moveItem),
        target(move.targetItem) {}

  // `ScoreAdd` is what the move's pattern adds for the cells around it.
  int ClearLevel(int ScoreAdd) const;

  // All moves (scoring.cpp).
  int Score(CombinationType combinationType) const;
  int Score(BoosterType boosterType) const { return worth.Weight(weights.Switch, boosterType); }
  int CountUpDownHaveBooster() const;
  int AddBaseScore() const;
  int CheckTargetItemBooster() const;
  int CombaTargetItemBooster() const;
  int AddDerizHaveGrassScore() const;
  int HaveRocketOrBlankerScore() const;
  int LastOneStepHaveMissileScore() const;
  bool TargetHaveOp() const;

  // Moves that fire special pieces (scoring_specials.cpp).
  int DoubleBoosterScore() const;
  int DoubleBoosterBottomHaveGrass() const;
  int MissileAddBoosterScore() const;
  // The most blockers in one column, or else in one row.
  int CountXYObstaicMaxCount(bool inColumn) const;
  int ClickScore(BoosterType boosterType) const;
  int DoubleClickHaveGrass(const MiddleItem& piece) const;
  int ColorAndDeriz6() const;
  int NextBoosterNormalScoreAdd() const;
  // Only for a special piece that is itself dragged onto a loose one.
  int NextBoosterNormalScoreAdd(bool old) const;

  // What follows from a match (scoring_look_ahead.cpp).
  int CombaMiddleAroundHaveBooster() const;
  int AroundScore(BoosterType boosterType) const;
  int CombaDropPointScoreAdd(BoosterType boosterType) const;
  int DerizTopBoosterDropScore() const;
  int NextOneStepScoreAdd() const;

 private:
  int ScoreOfKind() const;
  // The move's own two pieces don't count as waste.
  int BlastAndDrop(const Area& area, Beside beside = Beside::LeftAndRightAndDown) const;
  int FiredAfterSwap(const MiddleItem& piece, Coord landing) const;
  int FiredLater(BoosterType boosterType, Coord at) const;

  const Evaluation& worth;
  const Snapshot& board;
  const Weights& weights;
  const Combination& move;
  const MiddleItem &moved, &target;
};

}  // namespace deriz::autoplayer
