#pragma once

namespace game {

struct Context;
struct EliminateGameFinishData;

// Shows an interstitial if one is due after a won or lost level. A continue shows none, but counts towards the next.
// Returns whether one was shown.
bool OfferInterstitial(Context& context, const EliminateGameFinishData& end);

}  // namespace game
