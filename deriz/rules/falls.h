#pragma once

#include "deriz/words/grid.h"
#include "engine/core/math.h"
#include "engine/core/routines.h"

namespace deriz {

class BoardHost;
class ControllerMove;
class Effects;
class EliminateGrid;
class EliminateItem;
class Fall;
class FallHost;
class Flights;
struct EliminatePortal;

// Where pieces can go, as last worked out.
struct FallMaps {
  Grid<bool> canFallFrom;
  Grid<bool> canFallTo;
  Grid<bool> highWeights;  // something will come straight into these, so nothing slides into them from the side
};

// Lets pieces fall, slide, pass portals and leave by exits, and has the spawners refill the board.
class Falls {
 public:
  Falls(engine::Scene& scene, FallHost& level, Flights& flights, Effects& effects);

  // Call it once a step. It ages the fall locks and, if one ran out or the level asks for it, starts all falls that can
  // start.
  void CheckFalling();
  // Whether a piece has moved, or one that left by an exit has flown, since the last reset.
  bool IsSomethingFalling(bool shouldReset);

  void FloodSetWeight();
  const FallMaps& GetFallInfor() const { return maps; }

  // Lets the cell's piece leave, if the cell has an exit for it and nothing holds it.
  void TryExitMove(EliminateGrid& grid);

 private:
  struct Way {
    EliminateGrid* grid = nullptr;
    const EliminatePortal* portal = nullptr;  // if that is how the piece gets there
  };

  BoardHost& Board() const;
  void StartFallFrom(EliminateGrid& grid, bool ignoreDynamicStrategy);
  void Refill(EliminateGrid& grid, bool ignoreDynamicStrategy);
  void Flood(const EliminateGrid& source, Grid<bool>& reached);
  void FloodBelowBlock(const ControllerMove& block, Grid<bool>& reached);
  void RefreshWeight(Coord start);
  Way NextGridToFall(const EliminateItem& fallItem, bool ignoreDynamicStrategy);
  Way ControllerNextGrid(const ControllerMove& block, bool ignoreDynamicStrategy);
  // For a piece, or for the object of which it is a part.
  Way WayOf(const EliminateItem& fallItem, bool ignoreDynamicStrategy);
  engine::Routine OneItemFall(Fall fall, Way way, bool ignoreDynamicStrategy);
  void Land(Fall& fall);
  void ExitMove(EliminateItem& exitItem, engine::Vec3 exitPosition);

  FallHost& level;
  Flights& flights;
  Effects& effects;
  FallMaps maps;
  bool isSomethingFalling = false;
  engine::Routines routines;
};

}  // namespace deriz
