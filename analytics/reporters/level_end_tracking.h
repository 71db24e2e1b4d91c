#pragma once

namespace game {

struct Context;
struct EliminateGameFinishData;

// Counts and reports a loss, offers the interstitial of the level's end, and tells the publisher what the player has.
// A continue is reported as a loss too.
void TrackLevelEnd(Context& context, const EliminateGameFinishData& end);

}  // namespace game
