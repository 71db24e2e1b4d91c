// Searches on a board that the caller describes. Unlike the match scan they use nothing up: overlapping shapes are all
// reported, one for each anchor.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "deriz/board/cells/cell.h"
#include "deriz/rules/shapes.h"

namespace deriz {

using ShapesByFamily = std::array<std::vector<DerizInfor>, kShapeFamilyCount>;

// Bit n of a cell's state says that it may hold colour n + 1. With `isInteractionShape`, the families of the special
// pieces are searched one swap ahead, as the page allows swaps now.
ShapesByFamily RehearsalDerizSynthetic(const EliminatePage& page, const Grid<int>& gridStates, bool isInteractionShape);

// Appends the matches of one family.
void RehearsalOneTypeOneShapeDerizSynthetic(EliminateItemType derizType, CellSet states, const DerizInfo& shape,
                                            std::vector<DerizInfor>& derizResults);

// Appends the swaps of one family, with the colour's cells before the swap. The special piece is born in the cell that
// is moved into.
void OneTypeOneInterShapeDerizSynthetic(EliminateItemType derizType, CellSet states,
                                        std::span<const DerizAfterSwitchInfo> derizAfterSwitchShape,
                                        std::vector<DerizInfor>& derizResults, const Cells& grids, CellSet canSwitch);

// Whether `a` comes before `b`: by its best cell, its worst, the sum of all its cells, and last by the lower index.
bool SortRefreshShapeFunction(const DerizInfor& a, const DerizInfor& b);

}  // namespace deriz
