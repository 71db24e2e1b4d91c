#pragma once

#include <vector>

#include "devtools/autoplayer/combination.h"
#include "devtools/autoplayer/weights.h"

namespace deriz::autoplayer {

// Every move that the player recognises, with its score: cell by cell from the bottom left, and for each cell first
// the patterns and then the moves of a special piece. One move may be listed several times.
std::vector<Combination> GetAllCombinations(const Snapshot& board, const Weights& weights = {});

}  // namespace deriz::autoplayer
