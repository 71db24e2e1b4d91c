#pragma once

#include <vector>

#include "deriz/words/grid.h"

namespace engine {
class Random;
}

namespace deriz {

struct BonusChoice {
  Coord at;
  EliminateItemType type;
};

// Whether a missile (without its flight), a line or a bomb that fires at `from` hits `target`.
bool Reaches(EliminateItemType special, Coord from, Coord target);

// Cells and kinds for the spare moves of a won level, spread so that none is within reach of an earlier one. When no
// such cell is left, a few more go to the cells that are reached least; more than a few wait for the next batch.
std::vector<BonusChoice> PlanBonusProps(const Grid<bool>& allowed, int movesLeft, engine::Random& random);

}  // namespace deriz
