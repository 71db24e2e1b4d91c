// What several searches need to know about a page.
#pragma once

#include <functional>

#include "deriz/board/pages/page.h"
#include "deriz/rules/shapes.h"

namespace deriz {

// The cells for which `test(cell)` holds.
template <class Test>
CellSet CellsWhere(const EliminatePage& page, Test test) {
  CellSet cells;
  for (const EliminateGrid* grid : page.AllGrids()) {
    if (std::invoke(test, *grid)) cells.Add(grid->At());
  }
  return cells;
}

// The type of the cell's Middle piece; for a dyed one, its colour. None if there is no piece.
inline EliminateItemType MiddleType(const EliminateGrid& grid) {
  const EliminateItem* item = grid.GetDerizItem();
  return item ? item->GetItemType() : EliminateItemType::None;
}

// A colour's position in `derizTypes`.
constexpr int ColourIndex(EliminateItemType colour) { return ToInt(colour) - ToInt(EliminateItemType::Deriz1); }

inline constexpr std::array derizTypes = {EliminateItemType::Deriz1, EliminateItemType::Deriz2,
                                          EliminateItemType::Deriz3, EliminateItemType::Deriz4,
                                          EliminateItemType::Deriz5, EliminateItemType::Deriz6};

// Where the pieces that can form a match stand, whether or not they may do so now.
struct ColourMap {
  explicit ColourMap(const EliminatePage& page);

  CellSet Of(EliminateItemType colour) const { return colours[ColourIndex(colour)]; }

  FixedList<EliminateItemType, kColourCount> present;  // in the order in which a scan meets them
  std::array<CellSet, kColourCount> colours;
  CellSet waterBalloons;
};

// The cells whose piece may be swapped now, and those whose piece may match.
inline CellSet GetCanSwitchArray(const EliminatePage& page) { return CellsWhere(page, &EliminateGrid::CanSwitch); }
inline CellSet InitialCanDerizStates(const EliminatePage& page) { return CellsWhere(page, &EliminateGrid::CanDeriz); }

// Those of `cells` that may take part in a match now.
CellSet CanDerizAmong(CellSet cells, const Cells& grids);

// Whether a wall of `fromG` stands between it and its neighbour.
bool IsStoppedByClapboard(const EliminateGrid& fromG, const EliminateGrid& toG);

// Whether the pattern lies in `states` at this anchor, and its swap can be made.
bool IsPresent(const DerizAfterSwitchInfo& pattern, Coord anchor, CellSet states, CellSet canSwitch,
               const Cells& grids);

}  // namespace deriz
