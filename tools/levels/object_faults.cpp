#include "tools/levels/object_faults.h"

#include <algorithm>
#include <functional>
#include <map>
#include <utility>

#include "deriz/board/level/object_plan.h"
#include "deriz/words/piece_definition.h"
#include "engine/core/format.h"
#include "tools/levels/supply.h"

namespace tools {
namespace {

using namespace deriz;
using enum EliminateItemType;
using engine::Format;
using Type = EliminateItemType;

constexpr size_t kMinMagnetLength = 3;
constexpr Type kRocketColours[] = {Deriz1, Deriz2, Deriz3, Deriz4, Deriz5};

bool Adjoin(Coord a, Coord b) { return std::abs(a.h - b.h) + std::abs(a.w - b.w) == 1; }

bool HasGap(const std::vector<Coord>& path) {
  return std::ranges::adjacent_find(path, std::not_fn(Adjoin)) != path.end();
}

bool ArmHasGap(Coord from, const std::vector<int>& rows, const std::vector<int>& columns) {
  std::vector<Coord> path = {from};
  for (size_t i = 0; i < rows.size(); ++i) path.push_back({rows[i], columns[i]});
  return HasGap(path);
}

bool PathHasGap(const ObjectPlan& object) {
  const EliminateItemData& item = *object.record;
  if (item.itemType == GrassGenerator) {
    return ArmHasGap(object.at, item.pathH, item.pathW) || ArmHasGap(object.at, item.pathH1, item.pathW1) ||
           ArmHasGap(object.at, item.pathH2, item.pathW2) || ArmHasGap(object.at, item.pathH3, item.pathW3);
  }
  if (item.pathH.empty()) return false;
  return HasGap(object.cells) || (item.isFilthy && !Adjoin(object.cells.back(), object.at));
}

class ObjectCheck {
 public:
  explicit ObjectCheck(const EliminatePageData& page) {
    const std::vector<ObjectPlan> objects = PlanObjects(page);
    const auto checkWhole = [&](const EliminateItemData& item, Coord at) {
      if (std::ranges::count(objects, &item, &ObjectPlan::record) > 0) return;
      Report({&item, at, {}}, "lacks its parts or its path");
    };
    for (const EliminateGridData& cell : page.grids) {
      cells(cell.hIndex, cell.wIndex) = &cell;
      for (const EliminateItemData& item : cell.items) {
        const bool isObject = item.itemType == ConveyerBelt || PartTypeOf(item.itemType) != None;
        if (isObject) checkWhole(item, {cell.hIndex, cell.wIndex});
      }
    }
    for (const EliminateItemData& item : page.itemControllers) checkWhole(item, {item.gridH, item.gridW});
    for (const ObjectPlan& object : objects) {
      CheckRoom(object);
      CheckShape(object);
    }
    if (Stock(page, JigsawBox) < boxesWanted) faults.push_back(Format("the jigsaws need {0} boxes", boxesWanted));
    if (Stock(page, ChargeLightningBattery) < batteriesWanted) {
      faults.push_back(Format("the lightnings need {0} batteries", batteriesWanted));
    }
  }

  std::vector<std::string> faults;

 private:
  void Report(const ObjectPlan& object, std::string_view fault) {
    faults.push_back(
        Format("{0} at {1},{2} {3}", ItemTypeName(object.record->itemType), object.at.h, object.at.w, fault));
  }

  // A blanket or a jigsaw may hide an object of another layer. Belts come first in the plan.
  void CheckRoom(const ObjectPlan& object) {
    const Type type = object.record->itemType;
    Grid<bool>& taken = type == ConveyerBelt ? belts : layers[FindDefinition(PartTypeOf(type))->layer];
    if (type != ConveyerBelt && std::ranges::any_of(object.cells, [this](Coord at) { return belts.At(at); })) {
      Report(object, "lies on a belt");
    }
    bool overlaps = false;
    for (const Coord at : object.cells) overlaps |= at.OnBoard() && std::exchange(taken[at], true);
    if (overlaps) Report(object, "overlaps another object");
  }

  void CheckShape(const ObjectPlan& object) {
    const Type type = object.record->itemType;
    const EliminateCollectData& collect = object.record->collectData;
    if (PathHasGap(object)) Report(object, "has a gap in its path");
    if (type == Magnet && object.cells.size() < kMinMagnetLength) Report(object, "needs three cells");
    if (type == Jigsaw && (collect.width < 2 || collect.height < 2)) Report(object, "must be 2 x 2 at least");
    if (IsLetter(type) && !std::ranges::all_of(object.cells, [this](Coord at) { return HasMint(at); })) {
      Report(object, "is not wholly under mint");
    }
    if (IsCollectRocket(type) &&
        collect.collectType != kRocketColours[(ToInt(type) - ToInt(CollectRocketRedUp)) / kDirections.size()]) {
      Report(object, "collects another colour than its own");
    }
    if (type == Jigsaw) boxesWanted += collect.width * collect.height;
    if (type == ChargeLightning) batteriesWanted += collect.count;
  }

  bool HasMint(Coord at) const {
    return cells.At(at) && std::ranges::any_of(cells[at]->items, [](const EliminateItemData& item) {
             return IsBetween(item.itemType, UnderGrass1, UnderGrass2);
           });
  }

  Grid<const EliminateGridData*> cells;
  Grid<bool> belts;
  std::map<EliminateLayer, Grid<bool>> layers;
  int boxesWanted = 0, batteriesWanted = 0;
};

}  // namespace

std::vector<std::string> ObjectFaults(const EliminatePageData& page) { return ObjectCheck(page).faults; }

}  // namespace tools
