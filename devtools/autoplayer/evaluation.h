#pragma once

#include <span>

#include "devtools/autoplayer/areas.h"
#include "devtools/autoplayer/weights.h"

namespace deriz::autoplayer {

// On which side the piece above a match could find partners once it has fallen.
enum class NormalDerizType { LEFT, RIGHT, LRGTANDRIGHT, DOWN };

// Which special pieces next to a cell count: the pair above and below it, or the best of below, right and left.
enum class Beside { UpAndDown, LeftAndRightAndDown };

// What pieces and areas of a snapshot are worth. It only reads, and both of its arguments must outlive it.
class Evaluation {
 public:
  Evaluation(const Snapshot& board, const Weights& weights) : board(board), weights(weights) {}

  // What a hit on a blocker gains when the goals are nearly met, and when few moves are left.
  int GetStepRate() const { return AreGoalsNearlyMet() ? LateBonus() : 0; }
  int GetStepRateFive() const { return board.readings.Level_Step <= 5 ? LateBonus() : 0; }
  int BlockerWeight() const { return weights.Obstaic_base + GetStepRate(); }
  int MissileTargetScore() const;
  int GetMissileCombaScore() const;

  int Score(BoosterType boosterType) const { return weights.Crush[boosterType]; }
  int AroundScore(BoosterType boosterType) const { return weights.Drop[boosterType]; }
  int GetOtherScore(BoosterType boosterType) const { return AroundScore(boosterType); }
  // The score of the best special piece in these cells.
  int GetOtherScore(std::span<const Coord> cells) const;
  // A weight of a special piece, which for a missile grows near the end.
  int Weight(const ByBooster& group, BoosterType boosterType) const;

  // What it is worth to clear a piece. Covers are valued by their type alone.
  int GetItemBaseScore(EliminateItemType itemType, const MiddleItem* piece) const;
  // The blockers that a blast would hit.
  int GetTowardsObstaicCount(const Area& area, bool countMiddleObstaic = true) const;
  int GetTowardsObstaicCount(Coord point, bool middle, bool bottom, bool top) const;
  // The worth of the special pieces that a blast would waste.
  int CountBoosterScore(const Area& area, Coord protectPos, Coord protectPos2) const;
  // The best pair that a special piece would form by falling into the area.
  int CountClearItemUpDownHaveBooster(const Area& area, Beside beside) const;
  // The best pair of special pieces that one of the area's cells keeps apart.
  int CountClearItemUpDownHaveBooster(const Area& area) const;
  // The weighted blockers that a blast would hit, less the special pieces that it would waste.
  int BlastScore(const Area& area, Coord protectPos, Coord protectPos2) const;

  int GetTowardsIsBooster(Coord at, Beside beside) const;
  static int GetTowardsIsDoubleBooster(const MiddleItem* item1, const MiddleItem* item2);

  // The colour ball or bomb that one of two pieces could be part of after falling. Either may be null.
  BoosterType GetFurtureCombaBooster(const MiddleItem* item, NormalDerizType normalDerizType, const MiddleItem* item2,
                                     NormalDerizType normalDerizType2) const;

  const Snapshot& board;
  const Weights& weights;

 private:
  bool AreGoalsNearlyMet() const { return board.readings.Now_TargetCount <= weights.Over_Target_Count; }
  int LateBonus() const { return static_cast<int>(weights.Over_Step_Rate * static_cast<float>(weights.Obstaic_base)); }
  // The special piece in a cell; NONE if there is none that counts as one.
  BoosterType BoosterAt(Coord at) const;
  int WorthOfType(EliminateItemType itemType, const MiddleItem* piece) const;
  int WorthOfCover(Coord at) const;
  BoosterType FutureBeside(const MiddleItem* item, NormalDerizType side) const;
  bool FallsIntoRowOfFive(const MiddleItem& item) const;
};

}  // namespace deriz::autoplayer
