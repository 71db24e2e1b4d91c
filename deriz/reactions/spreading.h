#pragma once

#include <vector>

#include "deriz/reactions/reaction_part.h"
#include "deriz/words/grid.h"
#include "engine/core/routine.h"

namespace deriz {

class EliminateGrid;

// What grows over the board: blockers that take one cell each move, and what jars, generators and turf lay around them.
class Spreading : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // Returns the cell that has been taken, or null if there was none to take.
  EliminateGrid* VirusSpread() { return Spread(EliminateItemType::Virus); }
  EliminateGrid* PlasticineSpread() { return Spread(EliminateItemType::Plasticine); }

  // Lays mint round a generator of two cells by two, of which this is the top left.
  engine::Routine GenerateIce(const EliminateGrid& generatorGrid, float delay);
  void GenerateJam(const EliminateGrid& jarGrid);
  void GenerateCloud(const EliminateGrid& generatorGrid);
  // A horizontal pack unrolls up and down, a vertical one to both sides.
  engine::Routine UnpackGrass(std::vector<Coord> packCells, bool isHorizon);

 private:
  EliminateGrid* Spread(EliminateItemType type);
  void Lay(EliminateItemType type, EliminateGrid& cell, bool playParticle);
};

}  // namespace deriz
