#pragma once

#include "deriz/reactions/busy.h"
#include "deriz/reactions/reaction_part.h"
#include "engine/core/routines.h"

namespace deriz {

class AreaEffects;
class Blasts;
class BonusProps;
class BoosterHits;
class Bubbles;
class Dyeing;
class Firing;
class Generation;
class Hits;
class Missiles;
class PlacedProps;
class Removal;
class Shuffle;
class Spreading;
class Swaps;
class Synthesis;
class TargetFlights;

// The families of reactions. They are only declared here, so a file includes the headers of those that it calls.
struct ReactionParts {
  Swaps& swaps;
  Synthesis& synthesis;
  TargetFlights& flights;
  Hits& hits;
  Removal& removal;
  Firing& firing;
  AreaEffects& areas;
  Blasts& blasts;
  Missiles& missiles;
  BoosterHits& boosters;
  PlacedProps& props;
  BonusProps& bonusTime;
  Shuffle& shuffle;
  Dyeing& dye;
  Generation& generation;
  Bubbles& bubbles;
  Spreading& spreading;
};

// Everything that happens on the board once the rules or the player have decided it. One for each play of a level.
class EliminateReact : public ReactionParts {
 public:
  // Its routines release locks and marks as they end, so it must be destroyed before the pages and the rules.
  EliminateReact(engine::Scene& scene, const ReactionParts& parts) : ReactionParts(parts), routines(scene) {}

  // The routine ends with the level at the latest.
  engine::Handle Start(engine::Routine routine) { return routines.Run(std::move(routine)); }

  // The next reaction id.
  int ReactionCount() { return reactionCount = reactionCount < REACTION_MAX_COUNT ? reactionCount + 1 : 0; }

  bool IsSomethingFlying() { return lastSomethingFlying = somethingFlying.Read(); }
  bool IsLastSomethingFlyingAndCurrentNoFly() const { return lastSomethingFlying && !somethingFlying.Peek(); }
  bool IsSwitching() const { return switching.Peek(); }
  bool IsSomthetingSynthetic() const { return somethingSynthetic.Peek(); }
  bool IsRefreshing() const { return refreshing.Peek(); }
  bool IsWinPropReact() { return isWinPropReact.Read(); }
  // Returns true once: at the first call that finds nothing at work after one that did.
  bool IsReactingEnd();

  Busy somethingFlying;               // a flight, a beam, or a special piece that waits to fire
  Busy switching;                     // two pieces change places
  Busy somethingSynthetic;            // props are being put on the board
  Busy refreshing;                    // a shuffle
  Busy isWinPropReact;                // bonus time has pieces to place or to fire
  Busy isReactionForDynamicStrategy;  // what a move or a firing has caused

  int generatorGenerateDeriz6LeftCount = -1;  // what generators have yet to make; -1 until that is counted

 private:
  int reactionCount = 0;
  bool lastSomethingFlying = false;
  bool isReactionForDynamicStrategyLastState = false;
  engine::Routines routines;
};

}  // namespace deriz
