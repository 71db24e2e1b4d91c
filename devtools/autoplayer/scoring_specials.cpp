#include <algorithm>

#include "devtools/autoplayer/scoring.h"

namespace deriz::autoplayer {
namespace {

using enum EliminateItemType;

struct Pairing {
  EliminateItemType one, other;
  int score;
};

constexpr Pairing kPairings[] = {
    {Bomb, Missle, 600}, {Exchange, Missle, 800}, {Exchange, Vertical, 400}, {Exchange, Horizon, 400}};

constexpr int kFlyingBombHits = 10;
constexpr int kThreeMissilesHits = 3;
constexpr int kFlyingLineFactor = 3;
constexpr int kPairOnGrassScore = 150;
constexpr int kNewGrassScore = 20;

bool IsLine(const MiddleItem& piece) { return piece.itemType == Vertical || piece.itemType == Horizon; }

}  // namespace

int Scoring::BlastAndDrop(const Area& area, Beside beside) const {
  return worth.BlastScore(area, target.At(), moved.At()) + worth.CountClearItemUpDownHaveBooster(area, beside);
}

int Scoring::DoubleBoosterScore() const {
  const Coord centre = target.At();
  const int lines = IsLine(moved) + IsLine(target);
  const int bombs = (moved.itemType == Bomb) + (target.itemType == Bomb);
  if (lines == 2) return BlastAndDrop(Cross(centre, 0));
  if (lines == 1 && bombs == 1) return BlastAndDrop(Cross(centre, 1));
  if (bombs == 2) return BlastAndDrop(Square(centre, 3));
  if (move.TargetOrMoveIsBooster(Missle, Bomb)) return kFlyingBombHits * worth.BlockerWeight();
  if (move.TargetOrMoveIsBooster(Missle, Missle)) {
    return BlastAndDrop(Square(centre, 1)) + kThreeMissilesHits * worth.BlockerWeight();
  }
  return 0;
}

int Scoring::DoubleBoosterBottomHaveGrass() const {
  const bool onGrass = board.bottomGrassItem[target.At()] || board.bottomGrassItem[moved.At()];
  return onGrass && IsSpecialType(target.itemType) && IsSpecialType(moved.itemType) ? kPairOnGrassScore : 0;
}

int Scoring::MissileAddBoosterScore() const {
  for (const auto [one, other, score] : kPairings) {
    if (move.TargetOrMoveIsBooster(one, other)) return score;
  }
  const bool inColumn = move.TargetOrMoveIsBooster(Vertical, Missle);
  if (!inColumn && !move.TargetOrMoveIsBooster(Horizon, Missle)) return 0;
  return CountXYObstaicMaxCount(inColumn) * weights.Obstaic_base * kFlyingLineFactor;
}

int Scoring::CountXYObstaicMaxCount(bool inColumn) const {
  std::array<int, std::max(gridHeight, gridWidth)> counts{};
  for (int h = 0; h < gridHeight; ++h) {
    for (int w = 0; w < gridWidth; ++w) counts[inColumn ? w : h] += board.HaveAnyObstaic({h, w});
  }
  return std::ranges::max(counts);
}

// Nothing can fall into a column that is cleared as a whole, so a vertical blast needs no case of its own, here or
// below.
int Scoring::ClickScore(BoosterType boosterType) const {
  return worth.Weight(weights.Click, boosterType) + BlastAndDrop(BlastOf(moved.boosterType(), moved.At()));
}

int Scoring::DoubleClickHaveGrass(const MiddleItem& piece) const {
  if (!board.bottomGrassItem[piece.At()]) return 0;
  const auto bare = std::ranges::count_if(BoosterTriggerPoint(piece.boosterType(), piece.At()),
                                          [&](Coord at) { return board.middleItem[at] && !board.bottomGrassItem[at]; });
  return kNewGrassScore * static_cast<int>(bare);
}

int Scoring::ColorAndDeriz6() const {
  if (!move.TargetOrMoveIsBooster(Deriz6, Exchange)) return 0;
  const int count = board.CheckItemCount(Deriz6, Snapshot::kMiddleLayout);
  return count < 5 ? 200 : count < 10 ? 500 : count <= 20 ? 800 : 2000;
}

int Scoring::NextBoosterNormalScoreAdd() const {
  if (!move.IsBoosterComba() && move.combinationType != CombinationType::BOOSTERANDNORMAL) return 0;
  return IsSpecialType(moved.itemType) ? FiredAfterSwap(moved, target.At()) : FiredAfterSwap(target, moved.At());
}

int Scoring::NextBoosterNormalScoreAdd(bool /*old*/) const {
  return move.combinationType == CombinationType::BOOSTERANDNORMAL ? FiredAfterSwap(moved, target.At()) : 0;
}

int Scoring::FiredAfterSwap(const MiddleItem& piece, Coord landing) const {
  const BoosterType type = piece.boosterType();
  if (type == BoosterType::NONE || type == BoosterType::COLOR) return 0;
  const Beside beside = type == BoosterType::HORIZONTAL ? Beside::UpAndDown : Beside::LeftAndRightAndDown;
  return worth.Weight(weights.Click, type) + BlastAndDrop(BlastOf(type, landing), beside);
}

}  // namespace deriz::autoplayer
