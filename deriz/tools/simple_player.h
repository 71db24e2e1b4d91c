// A player for tests, benchmarks and the tuning of levels. It plays by touching the screen, as a person does.
#pragma once

#include <optional>

#include "deriz/eliminate_types.h"
#include "deriz/words/grid.h"

namespace deriz {

class LevelRun;

// A swap; or, with both cells the same, a tap.
struct Move {
  Coord from, to;
  PropType booster = PropType::None;  // chosen before the tap
};

// The finger is up again after so many steps.
inline constexpr int kStepsOfATouch = 2;

// Begins in the next step. The cells need not exist.
void Touch(LevelRun& run, const Move& move);

// What the tutorial asks for, or else what the hint would show. Nothing on a board without a move.
std::optional<Move> HintedMove(LevelRun& run);

// Nothing more will happen until the player or the host does something.
bool IsSettled(const LevelRun& run);

}  // namespace deriz
