#pragma once

#include "deriz/words/fixed_list.h"
#include "devtools/autoplayer/snapshot.h"

namespace deriz::autoplayer {

// The cells that a blast would reach. It may reach off the grid, and a cell that is listed twice counts twice.
using Area = FixedList<Coord, 3 * (gridHeight + gridWidth)>;

Area RowOf(Coord centre);
Area ColumnOf(Coord centre);
// The four neighbours, with and without the centre.
Area Plus(Coord centre);
Area Ring(Coord centre);
// The cells up to `reach` away on every side: 2 gives five by five.
Area Square(Coord centre, int reach);
// The whole columns and rows up to `reach` away on every side: 0 gives one of each.
Area Cross(Coord centre, int reach);

// What a special piece reaches if it is fired at `centre` by itself. Nothing for the colour ball.
Area BlastOf(BoosterType boosterType, Coord centre);
// The same, as far as it lies on the grid.
Area BoosterTriggerPoint(BoosterType boosterType, Coord centre);

}  // namespace deriz::autoplayer
