#include "devtools/autoplayer/evaluation.h"

#include <algorithm>

#include "deriz/words/type_table.h"

namespace deriz::autoplayer {
namespace {

using enum EliminateItemType;

// The worth of types for which it doesn't depend on the board. Types that neither this nor `WorthOfType` names are
// worth 1.
constexpr TypeTable<int> kValues({
    {{UFO, UFOListener}, 30},
    {{IceGenerator, IceGeneratorListener}, 5},
    {BearGeneratorListener, 5},
    {WaferBiscuitsListener, 5},
    {FishBiscuitBox, 20},
    {FishBiscuitBoxListener, 20},
});

// A piece is worth one more for each life that it has fewer than this.
constexpr int kLivesThatCount = 3;

constexpr ByBooster kPairValues{.Missile = 40, .Bomb = 200, .Color = 300, .Horizontal = 30, .Vertical = 30};

bool Contains(const Area& area, Coord point) { return std::ranges::find(area, point) != area.end(); }

}  // namespace

int Evaluation::MissileTargetScore() const {
  return board.readings.Now_TargetCount > weights.TargetCount ? 1 : weights.Missile_Target;
}

int Evaluation::GetMissileCombaScore() const {
  const bool wantsDoughnuts = board.readings.GetItemCount(DoughNut) >= 1 || board.readings.GetItemCount(DoughNut1) >= 1;
  return AreGoalsNearlyMet() && !wantsDoughnuts && !board.GamingHaveMissile() ? LateBonus() - 10 : 0;
}

int Evaluation::GetOtherScore(std::span<const Coord> cells) const {
  int best = 0;
  for (const Coord at : cells) {
    if (const MiddleItem* item = board.middleItem[at]) best = std::max(best, GetOtherScore(item->boosterType()));
  }
  return best;
}

int Evaluation::Weight(const ByBooster& group, BoosterType boosterType) const {
  return group[boosterType] * (boosterType == BoosterType::MISSILE ? MissileTargetScore() : 1);
}

// Pieces.

int Evaluation::GetItemBaseScore(EliminateItemType itemType, const MiddleItem* piece) const {
  return WorthOfType(itemType, piece) + (piece ? kLivesThatCount - std::min(piece->life, kLivesThatCount) : 0);
}

int Evaluation::WorthOfType(EliminateItemType itemType, const MiddleItem* piece) const {
  if (IsDerizItemType(itemType)) return (itemType == Deriz6) + board.HaveRocketOrBlanker(itemType);
  switch (itemType) {
    case Scallop:
      return !piece ? 0 : piece->openToScallop ? 20 : -20;
    case Generator3:
      return piece && board.readings.GetItemCount(Deriz6) >= 1 ? 10 - 2 * piece->life : 0;
    case PiggyBank:
      return board.readings.GetItemCount(PiggyBank) > 0;
    case Flower:
      return piece && piece->life == 0 ? 10 : 3;
    default:
      return std::max(kValues[itemType], 1);
  }
}

int Evaluation::WorthOfCover(Coord at) const {
  const MiddleItem* middle = board.middleItem[at];
  const LayerItem* cloth = board.topItemTableCloth[at];
  const LayerItem* cover = middle && middle->kind != ItemKind::NONE ? board.bottomItem[at] : nullptr;
  if (!cover) cover = board.topItem[at];
  if (!cover && cloth && cloth->isObstaic()) cover = cloth;
  return cover ? GetItemBaseScore(cover->itemType, nullptr) : 0;
}

BoosterType Evaluation::BoosterAt(Coord at) const {
  const MiddleItem* item = board.middleItem[at];
  return item && item->kind == ItemKind::BOOSTER ? item->boosterType() : BoosterType::NONE;
}

int Evaluation::GetTowardsIsBooster(Coord at, Beside beside) const {
  const auto worth = [&](Coord offset) { return weights.UpDown[BoosterAt(at + offset)]; };
  if (beside == Beside::LeftAndRightAndDown) return std::max({0, worth(kBelow), worth(kRight), worth(kLeft)});
  const bool between = BoosterAt(at + kAbove) != BoosterType::NONE && BoosterAt(at + kBelow) != BoosterType::NONE;
  return between ? worth(kAbove) + worth(kBelow) : 0;
}

int Evaluation::GetTowardsIsDoubleBooster(const MiddleItem* item1, const MiddleItem* item2) {
  return item1 && item2 ? kPairValues[item1->boosterType()] + kPairValues[item2->boosterType()] : 0;
}

// Areas.

int Evaluation::GetTowardsObstaicCount(const Area& area, bool countMiddleObstaic) const {
  int sum = 0;
  for (const Coord point : area) {
    if (const MiddleItem* item = countMiddleObstaic ? board.middleItem[point] : nullptr) {
      const int times = (item->kind == ItemKind::OBSTAIC || item->kind == ItemKind::NONE) + (item->itemType == Deriz6);
      if (times > 0) sum += times * GetItemBaseScore(item->itemType, item);
    }
    sum += WorthOfCover(point);
  }
  return sum;
}

int Evaluation::GetTowardsObstaicCount(Coord point, bool middle, bool bottom, bool top) const {
  const MiddleItem* item = board.middleItem[point];
  return (middle && item && item->kind == ItemKind::OBSTAIC) + (bottom && board.bottomItem[point]) +
         (top && board.topItem[point]);
}

int Evaluation::CountBoosterScore(const Area& area, Coord protectPos, Coord protectPos2) const {
  int sum = 0;
  for (const Coord point : area) {
    if (point != protectPos && point != protectPos2) sum += Score(BoosterAt(point));
  }
  return sum;
}

int Evaluation::CountClearItemUpDownHaveBooster(const Area& area, Beside beside) const {
  int best = 0;
  for (const Coord point : area) {
    const int falling = board.middleItem[point] ? Score(BoosterAt(point + kAbove)) : 0;
    if (falling == 0 || Contains(area, point + kAbove)) continue;
    for (Coord landing = point; landing.h >= 0; --landing.h) {
      const int partner = board.middleItem[landing] ? GetTowardsIsBooster(landing, beside) : 0;
      if (partner != 0 && !Contains(area, landing + kBelow)) best = std::max(best, falling + partner);
    }
  }
  return best;
}

int Evaluation::CountClearItemUpDownHaveBooster(const Area& area) const {
  int best = 0;
  for (const Coord point : area) {
    if (board.middleItem[point]) best = std::max(best, GetTowardsIsBooster(point, Beside::UpAndDown));
  }
  return best;
}

int Evaluation::BlastScore(const Area& area, Coord protectPos, Coord protectPos2) const {
  return BlockerWeight() * GetTowardsObstaicCount(area) - CountBoosterScore(area, protectPos, protectPos2);
}

// Looking ahead.

BoosterType Evaluation::GetFurtureCombaBooster(const MiddleItem* item, NormalDerizType normalDerizType,
                                               const MiddleItem* item2, NormalDerizType normalDerizType2) const {
  if (item && normalDerizType == NormalDerizType::DOWN && FallsIntoRowOfFive(*item)) return BoosterType::COLOR;
  const BoosterType first = FutureBeside(item, normalDerizType);
  return first != BoosterType::NONE ? first : FutureBeside(item2, normalDerizType2);
}

// One row lower, the piece could be swapped into the gap of the next column.
BoosterType Evaluation::FutureBeside(const MiddleItem* item, NormalDerizType side) const {
  if (!item || (side != NormalDerizType::LEFT && side != NormalDerizType::RIGHT)) return BoosterType::NONE;
  const int direction = side == NormalDerizType::LEFT ? -1 : 1;
  const auto same = [&](int up, int out) { return board.GetTowardItemIsSame(*item, {up, out * direction}); };
  if (!same(0, 1) || !same(-2, 1) || !board.GetTowardItemIsMoveItem(*item, {-1, direction})) return BoosterType::NONE;
  return same(1, 1) ? BoosterType::COLOR : same(-1, 2) ? BoosterType::BOMB : BoosterType::NONE;
}

bool Evaluation::FallsIntoRowOfFive(const MiddleItem& item) const {
  const auto hasTwoOnEachSide = [&](int up) {
    return std::ranges::all_of(std::array{-1, -2, 1, 2}, [&](int out) {
      return board.GetTowardItemIsSame(item, {up, out});
    });
  };
  return hasTwoOnEachSide(-2) || hasTwoOnEachSide(-3);
}

}  // namespace deriz::autoplayer
