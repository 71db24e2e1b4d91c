#pragma once

#include "deriz/reactions/area_effects.h"
#include "deriz/reactions/blasts.h"
#include "deriz/reactions/bonus_props.h"
#include "deriz/reactions/booster_hits.h"
#include "deriz/reactions/bubbles.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/missiles.h"
#include "deriz/reactions/placed_props.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/reactions/shuffle.h"
#include "deriz/reactions/spreading.h"
#include "deriz/reactions/swaps.h"
#include "deriz/reactions/synthesis.h"
#include "deriz/reactions/target_flights.h"

namespace deriz {

// Owns the parts to which `EliminateReact` refers. A new family of reactions is a `ReactionPart`, with a member here
// and a reference there.
class ReactionFamilies {
 public:
  ReactionFamilies(LevelRun& run, EliminateReact& react);

  ReactionParts All();

 private:
  Swaps swaps;
  Synthesis synthesis;
  TargetFlights flights;
  Hits hits;
  Removal removal;
  Firing firing;
  AreaEffects areas;
  Blasts blasts;
  Missiles missiles;
  BoosterHits boosters;
  PlacedProps props;
  BonusProps bonusTime;
  Shuffle shuffle;
  Dyeing dye;
  Generation generation;
  Bubbles bubbles;
  Spreading spreading;
};

}  // namespace deriz
