// Makes a snapshot of a running level.
#pragma once

#include "devtools/autoplayer/snapshot.h"
#include "devtools/autoplayer/weights.h"

namespace deriz {
class EliminateItem;
class EliminatePage;
class Targets;
}  // namespace deriz

namespace deriz::autoplayer {

Readings ReadingsOf(int movesShown, const Targets& targets);

// A cover changes the class of the piece below it only if the snapshot `before` had it already.
Snapshot Refreshed(const Snapshot& before, const EliminatePage& page, const Readings& readings, const Weights& weights);

bool StandsAt(const EliminateItem& piece, engine::Vec2 worldPos);

}  // namespace deriz::autoplayer
