#pragma once

#include "deriz/reactions/area_effects.h"
#include "deriz/reactions/blasts.h"
#include "deriz/reactions/bonus_props.h"
#include "deriz/reactions/booster_hits.h"
#include "deriz/reactions/bubbles.h"
#include "deriz/reactions/busy.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/missiles.h"
#include "deriz/reactions/placed_props.h"
#include "deriz/reactions/removal.h"
#include "deriz/reactions/shuffle.h"
#include "deriz/reactions/spreading.h"
#include "deriz/reactions/swaps.h"
#include "deriz/reactions/synthesis.h"
#include "deriz/reactions/target_flights.h"

namespace deriz {

// Everything that happens on the board once the rules or the player have decided it. One for each play of a level.
// A new family of reactions is a `ReactionPart` and one more member here.
class EliminateReact {
 public:
  // Needs the run's scene and level record. Its routines give back locks and marks as they end, so it must go
  // before the pages and the rules.
  explicit EliminateReact(LevelRun& run);

  // The routine ends with the level at the latest.
  engine::Handle Start(engine::Routine routine) { return routines.Run(std::move(routine)); }

  // The next reaction id.
  int ReactionCount() { return reactionCount = reactionCount < REACTION_MAX_COUNT ? reactionCount + 1 : 0; }

  bool IsSomethingFlying() { return lastSomethingFlying = somethingFlying.Read(); }
  bool IsLastSomethingFlyingAndCurrentNoFly() const { return lastSomethingFlying && !somethingFlying.Peek(); }
  bool IsSwitching() const { return switching.Peek(); }
  bool IsSomthetingSynthetic() const { return somethingSynthetic.Peek(); }
  bool IsRefreshing() const { return shuffle.IsRefreshing(); }
  bool IsWinPropReact() { return isWinPropReact.Read(); }
  // True once: at the first quiet question after a busy one.
  bool IsReactingEnd();

  Busy somethingFlying;               // a flight, a beam, or a special piece that waits to fire
  Busy switching;                     // two pieces change places
  Busy somethingSynthetic;            // props are being put on the board
  Busy isWinPropReact;                // bonus time has pieces to place or to fire
  Busy isReactionForDynamicStrategy;  // what a move or a firing has caused

  int generatorGenerateDeriz6LeftCount = -1;  // what generators have yet to make; -1 until that is counted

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

 private:
  int reactionCount = 0;
  bool lastSomethingFlying = false;
  bool isReactionForDynamicStrategyLastState = false;
  engine::Routines routines;
};

}  // namespace deriz
