#pragma once

namespace game {

struct Context;
struct EliminateGameFinishData;

// An interstitial may be due at each won or lost level. A continue only counts as an occasion. Returns whether one was
// shown.
bool OfferInterstitial(Context& context, const EliminateGameFinishData& end);

}  // namespace game
