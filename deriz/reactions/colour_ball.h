#pragma once

#include "deriz/reactions/reaction_part.h"
#include "engine/core/hold.h"

namespace deriz {

// Keeps other colour balls off the colours of this one for as long as it is held.
engine::Hold ReserveColours(LevelRun& run, const EliminateReactInfo& info);

// A colour ball shoots a beam at every piece of its colour. Then it clears them together or, if it was swapped with
// another special piece, turns them all into that one and fires them one by one.
// `onShineComplete` is called when the last beam has landed.
engine::Routine ExchangeBallReaction(LevelRun& run, EliminateReactInfo info,
                                     std::function<void()> onShineComplete = {});

}  // namespace deriz
