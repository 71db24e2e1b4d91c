#pragma once

namespace game {

struct Context;
struct EliminateGameFinishData;

// At each won level, continue and lost level an interstitial may be due. Returns whether one was shown.
bool OfferInterstitial(Context& context, const EliminateGameFinishData& end);

}  // namespace game
