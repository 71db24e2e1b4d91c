#include "deriz/rules/board_view.h"

namespace deriz {

ColourMap::ColourMap(const EliminatePage& page) {
  for (const EliminateGrid* grid : page.AllGrids()) {
    const EliminateItemType type = MiddleType(*grid);
    if (IsDerizItemType(type)) {
      CellSet& cells = colours[ColourIndex(type)];
      if (cells.Empty()) present.push_back(type);
      cells.Add(grid->At());
    } else if (type == EliminateItemType::WaterBalloon) {
      waterBalloons.Add(grid->At());
    }
  }
}

CellSet CanDerizAmong(CellSet cells, const Cells& grids) {
  for (Coord at : cells) {
    if (!grids[at]->CanDeriz()) cells.Remove(at);
  }
  return cells;
}

bool IsStoppedByClapboard(const EliminateGrid& fromG, const EliminateGrid& toG) {
  return fromG.ExistClapBoard(GridToGridDirection(fromG.At(), toG.At()));
}

bool IsPresent(const DerizAfterSwitchInfo& pattern, Coord anchor, CellSet states, CellSet canSwitch,
               const Cells& grids) {
  const Coord from = anchor + pattern.switchFromIndex;
  const Coord to = anchor + pattern.switchToIndex;
  return pattern.shape.Fits(states, anchor) && canSwitch.Has(from) && canSwitch.Has(to) &&
         !IsStoppedByClapboard(*grids[from], *grids[to]);
}

}  // namespace deriz
