// The longer lines below a page's rows. Each function takes the words that follow the line's keyword.
#pragma once

#include "deriz/board/level/drawing/sketch.h"

namespace deriz::drawing {

// "1 2 3" or "1:20 2:10": the colours of random pieces.
EliminateRandomItemData TakeColours(Words& words);
// "CoverIce1 12, Deriz1 20".
std::vector<EliminateTargetData> TakeGoals(Words& words);

EliminateSpwanData PlainSpawner(const EliminateRandomItemData& colours);
EliminateSpwanData TakeSpawner(Words& words, const EliminateRandomItemData& colours);
TutoralWave TakeTutorialStep(Words& words, const Sketch& sketch);
// An item that needs more details than its word in a row can give: a path, a size, parts in other cells.
EliminateItemData TakeItem(Words& words, const Sketch& sketch);

}  // namespace deriz::drawing
