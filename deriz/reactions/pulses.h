#pragma once

#include <utility>

namespace deriz {

// How the turn loop learns that reactions are still at work. Whatever waits or moves raises its pulse again in every
// step, and asking takes the pulse down. So nothing can leave the board busy for good by ending unexpectedly.
struct ReactionPulses {
  bool IsSomethingFlying() { return lastSomethingFlying = std::exchange(somethingFlying, false); }
  bool IsLastSomethingFlyingAndCurrentNoFly() const { return lastSomethingFlying && !somethingFlying; }
  bool IsSwitching() { return std::exchange(switching, false); }
  bool IsSomthetingSynthetic() { return std::exchange(somethingSynthetic, false); }
  bool IsWinPropReact() { return std::exchange(isWinPropReact, false); }

  // True once: at the first quiet question after a busy one.
  bool IsReactingEnd() {
    const bool reacting = std::exchange(isReactionForDynamicStrategy, false);
    return std::exchange(isReactionForDynamicStrategyLastState, reacting) && !reacting;
  }

  bool somethingFlying = false;               // a flight, a beam or a special piece that waits to fire
  bool switching = false;                     // two pieces change places
  bool somethingSynthetic = false;            // props are being put on the board
  bool isWinPropReact = false;                // bonus time still has pieces to place or fire
  bool isReactionForDynamicStrategy = false;  // something that a move or a firing has caused

  bool lastSomethingFlying = false;
  bool isReactionForDynamicStrategyLastState = false;
};

}  // namespace deriz
