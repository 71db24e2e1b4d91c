#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

// Destroys the pieces of a match and what they reach in their own cells; a piece that is busy is left out. Returns the
// cells whose middle piece was hit.
std::vector<EliminateGrid*> DestroyDerizItems(LevelRun& run, const EliminateReactInfo& match);

}  // namespace deriz
