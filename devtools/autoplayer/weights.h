#pragma once

#include "devtools/autoplayer/snapshot.h"

namespace deriz::autoplayer {

// One weight for each kind of special piece.
struct ByBooster {
  constexpr int operator[](BoosterType type) const {
    const int weights[] = {0, Horizontal, Vertical, Color, Missile, Bomb};
    return weights[static_cast<int>(type)];
  }

  int Missile, Bomb, Color, Horizontal, Vertical;
};

// How the automatic player values moves.
struct Weights {
  ByBooster Click{10, 18, 5, 15, 15};    // firing one
  ByBooster Crush{-10, 30, 50, 5, 5};    // losing one in another's blast
  ByBooster Switch{30, 40, 80, 30, 30};  // swapping one with another
  ByBooster Comba{20, 35, 40, 20, 20};   // making one
  ByBooster UpDown{5, 20, 30, 10, 10};   // letting one fall next to another
  ByBooster Drop{10, 30, 50, 15, 15};    // having one near a new one

  int Comba_Deriz = 0;   // a plain match
  int Obstaic_base = 4;  // one hit on a blocker

  // Once no more than `Over_Target_Count` pieces are missing, a hit gains this many times its worth.
  float Over_Step_Rate = 2;
  int Over_Target_Count = 4;
  // Once no more than `TargetCount` are missing, a missile is worth this many times as much.
  int Missile_Target = 30;
  int TargetCount = 5;

  // What a special piece would do beside a new one, or after dropping into a match, counts only by these shares.
  float DropBoosterObstaic_Rate = 0.66f;
  float Over_TopToDownRate = 1;
};

}  // namespace deriz::autoplayer
