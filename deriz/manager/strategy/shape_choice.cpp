#include "deriz/manager/strategy/shape_choice.h"

#include <tuple>

#include "deriz/rules/board_view.h"

namespace deriz {
namespace {

bool IsShapeOverlaped(const DerizInfor& shape, CellSet marked) { return !(shape.cells & marked).Empty(); }
bool IsShapeCovered(const DerizInfor& shape, CellSet marked) { return marked.HasAll(shape.cells); }

bool SortDerizInfor(const DerizInfor& a, const DerizInfor& b) {
  return std::tie(b.maxWeight, b.totalWeight, a.index) < std::tie(a.maxWeight, a.totalWeight, b.index);
}

bool SortDerizInforTotalWeight(const DerizInfor& a, const DerizInfor& b) {
  return std::tie(b.totalWeight, b.maxWeight, a.index) < std::tie(a.totalWeight, a.maxWeight, b.index);
}

}  // namespace

Gathers GathersOf(const PropSegment::Wish& wish) {
  Gathers gathers;
  for (size_t kind = 0; kind < kPropKinds; ++kind) {
    for (const PropSegment::PropType named : wish.gathers[kind]) {
      if (const auto other = static_cast<size_t>(named); other < kPropKinds)
        gathers[kind][other] = gathers[other][kind] = true;
    }
  }
  return gathers;
}

ShapeChoice::ShapeChoice(ShapesByFamily found, const StageView& view, const Gathers& gathers, bool isPropGenerateDone)
    : wholeDerizInfors(std::move(found)), view(view), gathers(gathers), isPropGenerateDone(isPropGenerateDone) {
  propDistanceWeights.fill(Grid<int>(PropDistanceMaxWeight));
  DeleteOverlapResult();
}

// A match that is sure to happen beats all later shapes that it touches. A match that needs new pieces beats the later
// ones of its colour that need the same.
void ShapeChoice::DeleteOverlapResult() {
  for (const bool sure : {true, false}) {
    for (int family = 0; family < kShapeFamilyCount; ++family) {
      for (int index = 0; index < std::ssize(wholeDerizInfors[family]); ++index) {
        const DerizInfor& shape = wholeDerizInfors[family][index];
        if (IsRemoved(shape) || IsShapeOverlaped(shape, view.isSpawnItemGrids) == sure) continue;
        sure ? DeleteFollowOverlapShape(family, index, shape.cells) : DeleteFollowCoverShape(family, index);
      }
    }
  }
  DropRemoved();
}

void ShapeChoice::DeleteFollowOverlapShape(int propIndex, int shapeIndex, CellSet marked) {
  for (int family = propIndex; family < kShapeFamilyCount; ++family) {
    for (DerizInfor& later : std::span(wholeDerizInfors[family]).subspan(family == propIndex ? shapeIndex + 1 : 0)) {
      if (!later.isChosen && IsShapeOverlaped(later, marked)) later.cells = {};
    }
  }
}

void ShapeChoice::DeleteFollowCoverShape(int propIndex, int shapeIndex) {
  const DerizInfor& shape = wholeDerizInfors[propIndex][shapeIndex];
  const CellSet needed = shape.cells & view.isSpawnItemGrids;
  for (int family = propIndex; family < kShapeFamilyCount; ++family) {
    const auto rest = std::span(wholeDerizInfors[family]).subspan(family == propIndex ? shapeIndex + 1 : 0);
    for (DerizInfor& later : std::ranges::equal_range(rest, shape.derizType, {}, &DerizInfor::derizType)) {
      if (later.cells.HasAll(needed)) later.cells = {};
    }
  }
}

void ShapeChoice::DropRemoved() {
  for (std::vector<DerizInfor>& list : wholeDerizInfors) {
    std::erase_if(list, IsRemoved);
    for (int index = 0; DerizInfor & shape : list) shape.index = index++;
  }
}

void ShapeChoice::FilterPropDerizResult(const MatchCounts& propCounts, int weightThreshold) {
  for (int kind = 0; kind < kPropKinds; ++kind) {
    std::vector<DerizInfor>& list = wholeDerizInfors[kind];
    for (DerizInfor& shape : list) {
      UpdateDerizInforWeight(shape, propDistanceWeights[kind]);
      const Coord birthPlace{shape.syntheticIndexH, shape.syntheticIndexW};
      if (!isPropGenerateDone)
        shape.maxWeight = view.certainAndPathWeights[birthPlace] + propDistanceWeights[kind][birthPlace];
    }
    int budget = propCounts[kind];
    if (budget < 1) continue;

    std::vector<DerizInfor> sorted = list;
    std::ranges::sort(sorted, SortDerizInfor);
    CellSet taken;
    for (const DerizInfor& shape : sorted) {
      if (IsShapeOverlaped(shape, taken)) continue;
      if (budget < 1 || shape.maxWeight < weightThreshold) break;
      if (IsCoverHighPriorityOrHighWeightShape(kind, shape.index)) continue;

      const CellSet occupied = Choose(shape);
      UpdatePropGatherWeights(kind, {shape.syntheticIndexH, shape.syntheticIndexW});
      DeleteFollowOverlapShape(kind, shape.index, occupied);
      taken |= occupied;
      --budget;
    }
    DropRemoved();
  }
}

void ShapeChoice::FilterDerizResult(int count) {
  std::vector<DerizInfor>& list = wholeDerizInfors[kPlainFamily];
  const Grid<int> noDistances;
  for (DerizInfor& shape : list) UpdateDerizInforWeight(shape, noDistances);

  std::vector<DerizInfor> sorted = list;
  std::ranges::sort(sorted, SortDerizInforTotalWeight);
  for (const DerizInfor& shape : sorted) {
    if (count < 1) break;
    if (IsRemoved(list[shape.index]) || IsCoverHighPriorityOrHighWeightShape(kPlainFamily, shape.index)) continue;

    const CellSet occupied = Choose(shape);
    for (DerizInfor& other : list) {
      if (!other.isChosen && IsShapeOverlaped(other, occupied)) other.cells = {};
    }
    --count;
  }
  DropRemoved();
}

CellSet ShapeChoice::Choose(const DerizInfor& shape) {
  wholeDerizInfors[FamilyMaking(shape.syntheticType)][shape.index].isChosen = true;
  chosen.push_back(shape);
  return view.occupationWholeList[ColourIndex(shape.derizType)] |= shape.cells;
}

void ShapeChoice::UpdateDerizInforWeight(DerizInfor& shape, const Grid<int>& distanceWeights) const {
  shape.maxWeight = shape.totalWeight = 0;
  for (const Coord at : shape.cells) {
    const int weight = view.certainAndPathWeights[at] + distanceWeights[at];
    shape.minWeight = std::min(shape.minWeight, weight);
    shape.maxWeight = std::max(shape.maxWeight, weight);
    shape.totalWeight += weight;
  }
}

void ShapeChoice::UpdatePropGatherWeights(int propIndex, Coord centre) {
  for (int kind = 0; kind < kPropKinds; ++kind) {
    if (!gathers[propIndex][kind]) continue;
    for (const Coord at : kAllCoords) {
      const int distance = std::abs(at.h - centre.h) + std::abs(at.w - centre.w);
      int& weight = propDistanceWeights[kind][at];
      weight = std::min(weight, PropDistanceMaxWeight - distance * PropDistanceWeight);
    }
  }
}

// Whether the shape must not be chosen. It must not complete a shape of higher rank, together with the cells that its
// colour has already. And if it uses known pieces, it must not share a cell with a heavier shape, which would match
// first. A shape that hasn't been weighed yet counts as the heaviest.
bool ShapeChoice::IsCoverHighPriorityOrHighWeightShape(int propIndex, int shapeIndex) const {
  const DerizInfor& shape = wholeDerizInfors[propIndex][shapeIndex];
  const CellSet marked = view.occupationWholeList[ColourIndex(shape.derizType)] | shape.cells;
  const auto isFilled = [&](const DerizInfor& other) { return IsShapeCovered(other, marked) && !IsRemoved(other); };
  const auto spoils = [&](const DerizInfor& other) {
    return other.minWeight > shape.minWeight && IsShapeOverlaped(other, shape.cells);
  };

  const std::span<const DerizInfor> own = wholeDerizInfors[propIndex];
  if (std::ranges::any_of(own.first(shapeIndex), isFilled)) return true;
  for (int family = 0; family < propIndex; ++family) {
    if (std::ranges::any_of(wholeDerizInfors[family], isFilled)) return true;
  }
  if (IsShapeCovered(shape, view.isSpawnItemGrids)) return false;

  for (int family = propIndex + 1; family < kShapeFamilyCount; ++family) {
    if (std::ranges::any_of(wholeDerizInfors[family], spoils)) return true;
  }
  return std::ranges::any_of(own.subspan(shapeIndex + 1), spoils);
}

}  // namespace deriz
