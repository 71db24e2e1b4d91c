#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

// Two colour balls charge up and then hit the whole page. `mixGrid` is the cell of the second one.
engine::Routine RuinBallReaction(LevelRun& run, EliminateItem& ball, EliminateGrid* mixGrid);

// A wave that runs outwards from `centre` and hits every cell of the page once. The pieces stand still until it comes.
engine::Routine RuinWave(LevelRun& run, engine::Vec3 centre, bool existGrass, int reactionIndex);

}  // namespace deriz
