#include <algorithm>

#include "devtools/autoplayer/scoring.h"

namespace deriz::autoplayer {
namespace {

constexpr Coord kTwoBelow{-2, 0};
constexpr int kBombBesideNewPiece = 30;

}  // namespace

int Scoring::CombaMiddleAroundHaveBooster() const {
  if (!move.IsBoosterComba() || !move.combaBoosterCenter) return 0;
  const auto scoreAt = [&](Coord offset) {
    const MiddleItem* item = board.middleItem[*move.combaBoosterCenter + offset];
    return item ? AroundScore(item->boosterType()) : 0;
  };
  return std::max({0, scoreAt(kAbove), scoreAt(kBelow), scoreAt(kTwoBelow) / 2, scoreAt(kRight), scoreAt(kLeft)});
}

int Scoring::AroundScore(BoosterType boosterType) const {
  const float share = weights.DropBoosterObstaic_Rate * static_cast<float>(CombaDropPointScoreAdd(boosterType));
  return static_cast<int>(share + static_cast<float>(worth.AroundScore(boosterType)));
}

int Scoring::CombaDropPointScoreAdd(BoosterType boosterType) const {
  const int extra = boosterType == BoosterType::BOMB ? kBombBesideNewPiece : 0;
  return FiredLater(boosterType, move.combaBoosterCenter.value()) + extra;
}

int Scoring::DerizTopBoosterDropScore() const {
  if (!move.topItem || !move.bottomItem) return 0;
  const int score = FiredLater(board.middleItem[*move.topItem]->boosterType(), *move.bottomItem);
  return static_cast<int>(weights.Over_TopToDownRate * static_cast<float>(score));
}

// By then the piece that stands in that cell has gone, so a missile counts only its neighbours.
int Scoring::FiredLater(BoosterType boosterType, Coord at) const {
  if (boosterType == BoosterType::NONE || boosterType == BoosterType::COLOR) return 0;
  const Area area = boosterType == BoosterType::MISSILE ? Ring(at) : BlastOf(boosterType, at);
  return worth.Weight(weights.Click, boosterType) + worth.BlastScore(area, at, at);
}

int Scoring::NextOneStepScoreAdd() const {
  if (!move.IsMatch() || move.items.size() < 2) return 0;
  int hits = 0;
  for (const Coord at : move.items) {
    const MiddleItem& item = *board.middleItem[at];
    hits += board.AroundMiddleObstaicCount(item, /*isOutSideClear=*/item.clearKind != ClearKind::BOOSTER);
  }
  return hits * worth.BlockerWeight();
}

}  // namespace deriz::autoplayer
