#include "deriz/rules/rehearsal.h"

#include <algorithm>
#include <tuple>

#include "deriz/rules/board_view.h"

namespace deriz {
namespace {

DerizInfor Describe(EliminateItemType derizType, EliminateItemType syntheticType, CellSet cells, Coord birthPlace) {
  return {.syntheticType = syntheticType,
          .cells = cells,
          .syntheticIndexH = birthPlace.h,
          .syntheticIndexW = birthPlace.w,
          .derizType = derizType};
}

}  // namespace

ShapesByFamily RehearsalDerizSynthetic(const EliminatePage& page, const Grid<int>& gridStates,
                                       bool isInteractionShape) {
  const CellSet canSwitch = GetCanSwitchArray(page);
  ShapesByFamily found;
  for (EliminateItemType colour : derizTypes) {
    CellSet states;
    for (Coord at : kAllCoords) {
      if (gridStates[at] >> ColourIndex(colour) & 1) states.Add(at);
    }
    for (int family = 0; family < kShapeFamilyCount; ++family) {
      if (isInteractionShape && family != kPlainFamily) {
        OneTypeOneInterShapeDerizSynthetic(colour, states, derizAfterSwitchShapes[family], found[family],
                                           page.GetGrids(), canSwitch);
      } else {
        RehearsalOneTypeOneShapeDerizSynthetic(colour, states, derizShapes[family], found[family]);
      }
    }
  }
  return found;
}

void RehearsalOneTypeOneShapeDerizSynthetic(EliminateItemType derizType, CellSet states, const DerizInfo& shape,
                                            std::vector<DerizInfor>& derizResults) {
  for (Coord anchor : AnchorsIn(states, shape.shapes)) {
    const DerizVariant& variant = *FirstFit(shape, states, anchor);
    derizResults.push_back(
        Describe(derizType, shape.syntheticType, variant.shape.At(anchor), anchor + variant.syntheticIndex));
  }
}

void OneTypeOneInterShapeDerizSynthetic(EliminateItemType derizType, CellSet states,
                                        std::span<const DerizAfterSwitchInfo> derizAfterSwitchShape,
                                        std::vector<DerizInfor>& derizResults, const Cells& grids, CellSet canSwitch) {
  for (Coord anchor : AnchorsIn(states, derizAfterSwitchShape)) {
    const auto pattern = std::ranges::find_if(derizAfterSwitchShape, [&](const DerizAfterSwitchInfo& candidate) {
      return IsPresent(candidate, anchor, states, canSwitch, grids);
    });
    if (pattern == derizAfterSwitchShape.end()) continue;
    derizResults.push_back(
        Describe(derizType, pattern->syntheticType, pattern->shape.At(anchor), anchor + pattern->switchToIndex));
  }
}

bool SortRefreshShapeFunction(const DerizInfor& a, const DerizInfor& b) {
  return std::tie(b.maxWeight, b.minWeight, b.totalWeight, a.index) <
         std::tie(a.maxWeight, a.minWeight, a.totalWeight, b.index);
}

}  // namespace deriz
