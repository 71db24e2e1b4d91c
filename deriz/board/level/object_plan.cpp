#include "deriz/board/level/object_plan.h"

#include <algorithm>

#include "deriz/words/type_table.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using Coords = std::vector<Coord>;

constexpr TypeRow<EliminateItemType> kPartRows[] = {
    {Bottles, BottlesListener},
    {HardBottles, HardBottleListener},
    {Icecream, IcecreamListener},
    {WhackAMole, WhackAMoleListener},
    {Coke, CokeListener},
    {Bulb, BulbListener},
    {ChickenTarget, ChickenTargetListener},
    {Slots, SlotsListener},
    {UFO, UFOListener},
    {IceGenerator, IceGeneratorListener},
    {BearGenerator, BearGeneratorListener},
    {ChargeLightning, ChargeLightningListener},
    {Penguin, PenguinListener},
    {FishBiscuitBox, FishBiscuitBoxListener},
    {{FishBiscuitBoxHorizon, FishBiscuitBoxVertical}, FishBiscuitBoxMoveListener},
    {{Diaper2, Diaper6}, DiaperListener},
    {{GrassPackHorizon1, GrassPackVertical5}, GrassPackListener},
    {Linker, LinkListener2},
    {WaferBiscuits, WaferBiscuitsListener},
    {Fragstone, FragstoneLeaf},
    {{Letter1x2, Letter6x3}, UnderGrass1},
    {{CandyStripeHardUp, CandyStripeHardRight}, CandyStripeHardListener},
    {{CandyStripeSoftUp, CandyStripeSoftRight}, CandyStripeSoftListener},
    {Train, TrainPathListener},
    {Magnet, MagnetListener},
    {GrassGenerator, GrassGeneratorListener},
    {MilkConveyer, MilkConveyerListener},
    {Collector, CollectorPlaceHoder},
    {Jigsaw, JigsawListener},
    {{CollectRocketRedUp, CollectRocketPuppleRight}, CollectRocketListener},
};
constexpr TypeTable kParts(kPartRows);

// Belts come first, since nothing may stand on them, and letters last, once all the mint is placed.
enum class Turn { Belt, InCell, Train, Magnet, Milk, Listed, Letter };

constexpr bool FollowsPath(EliminateItemType type) {
  return type == ConveyerBelt || type == Train || type == Magnet || type == MilkConveyer;
}

Turn TurnOf(EliminateItemType type, bool isListed) {
  if (type == ConveyerBelt) return Turn::Belt;
  if (IsLetter(type)) return Turn::Letter;
  if (isListed) return Turn::Listed;
  return type == Train ? Turn::Train : type == Magnet ? Turn::Magnet : type == MilkConveyer ? Turn::Milk : Turn::InCell;
}

void Append(Coords& cells, const std::vector<int>& rows, const std::vector<int>& columns) {
  for (size_t i = 0; i < rows.size(); ++i) cells.push_back({rows[i], columns[i]});
}

Coords Rectangle(Coord topLeft, Coord size) {
  Coords cells;
  for (int down = 0; down < size.h; ++down) {
    for (int right = 0; right < size.w; ++right) cells.push_back({topLeft.h - down, topLeft.w + right});
  }
  return cells;
}

Coords CellsOf(const EliminateItemData& record, Coord at) {
  const EliminateItemType type = record.itemType;
  if (type == Collector || type == Jigsaw || type == Fragstone) {
    return Rectangle(at, {record.collectData.height, record.collectData.width});
  }
  if (IsLetter(type)) return Rectangle(at, SizeOfLetter(type));
  if (IsCollectRocket(type)) return Rectangle(at, Offset(DirectionOfObject(type)).h != 0 ? Coord{2, 1} : Coord{1, 2});

  Coords cells = {at};
  if (FollowsPath(type)) {
    Append(cells, record.pathH, record.pathW);
    std::reverse(cells.begin() + 1, cells.end());  // stored from the far end
    if (cells.size() == 1) cells.clear();
  } else if (IsCandyStripe(type)) {
    for (int i = 0; i < record.lifeCount; ++i) cells.push_back(cells.back() + Offset(DirectionOfObject(type)));
  } else if (type == GrassGenerator) {
    Append(cells, record.pathH, record.pathW);
    Append(cells, record.pathH1, record.pathW1);
    Append(cells, record.pathH2, record.pathW2);
    Append(cells, record.pathH3, record.pathW3);
  } else {
    cells.clear();
    for (const EliminateItemData& part : record.itemListeners) cells.push_back({part.gridH, part.gridW});
  }
  return cells;
}

}  // namespace

std::vector<ObjectPlan> PlanObjects(const EliminatePageData& page) {
  std::vector<std::pair<Turn, ObjectPlan>> found;
  const auto add = [&](const EliminateItemData& record, Coord at, bool isListed) {
    if (Coords cells = CellsOf(record, at); !cells.empty()) {
      found.push_back({TurnOf(record.itemType, isListed), {&record, at, std::move(cells)}});
    }
  };
  for (const EliminateGridData& cell : page.grids) {
    for (const EliminateItemData& record : cell.items) {
      const Coord at = record.itemType == Jigsaw ? Coord{record.gridH, record.gridW} : Coord{cell.hIndex, cell.wIndex};
      if (LaysOutItself(record)) add(record, at, /*isListed=*/false);
    }
  }
  for (const EliminateItemData& record : page.itemControllers) {
    if (PartTypeOf(record.itemType) != None) add(record, {record.gridH, record.gridW}, /*isListed=*/true);
  }

  std::ranges::stable_sort(found, {}, &std::pair<Turn, ObjectPlan>::first);
  std::vector<ObjectPlan> plans;
  for (auto& [turn, plan] : found) plans.push_back(std::move(plan));
  return plans;
}

bool LaysOutItself(const EliminateItemData& record) {
  const EliminateItemType type = record.itemType;
  if (type == Train) return !record.pathH.empty();
  return FollowsPath(type) || IsLetter(type) || IsCandyStripe(type) || IsCollectRocket(type) || type == Collector ||
         type == Jigsaw || type == Fragstone || type == GrassGenerator;
}

EliminateItemType PartTypeOf(EliminateItemType object) { return kParts[object]; }

EliminateDirection DirectionOfObject(EliminateItemType type) {
  if (!IsCandyStripe(type) && !IsCollectRocket(type)) return EliminateDirection::None;
  const EliminateItemType first = IsCollectRocket(type)       ? CollectRocketRedUp
                                  : type >= CandyStripeSoftUp ? CandyStripeSoftUp
                                                              : CandyStripeHardUp;
  return kDirections[(ToInt(type) - ToInt(first)) % kDirections.size()];
}

Coord SizeOfLetter(EliminateItemType letter) {
  constexpr Coord kSizes[] = {{2, 1}, {4, 2}, {6, 3}, {1, 2}, {2, 4}, {3, 6}};
  return kSizes[ToInt(letter) - ToInt(Letter1x2)];
}

}  // namespace deriz
