// A player for tests, benchmarks and the tuning of levels. It plays by touching the screen, as a person does.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>
#include <utility>

#include "deriz/eliminate_types.h"
#include "deriz/words/grid.h"

namespace deriz {

class EliminateGrid;
class EliminatePage;
class LevelRun;

// A swap; or, with both cells the same, a tap.
struct Move {
  Coord from, to;
  PropType booster = PropType::None;  // chosen before the tap
};

// The finger is up again after this many steps.
inline constexpr int kStepsPerTouch = 2;

// The touch begins in the next step. The cells need not exist.
void Touch(LevelRun& run, const Move& move);

// The tap or swap that sets off the cell's special piece. Nothing if it holds none, or one that can't be used.
std::optional<Move> UseOfSpecial(LevelRun& run, const EliminateGrid& grid);

// What the tutorial asks for, or else what the hint would show. Nothing on a board without a move.
std::optional<Move> HintedMove(LevelRun& run);

// Whether nothing more will happen until the player or the host does something.
bool IsSettled(const LevelRun& run);

// Changes with every move and every step of a lesson.
using Progress = std::pair<int, int>;
Progress ProgressOf(const LevelRun& run);

// Makes the hinted move, or what `choose` prefers, whenever the board has rested for `patience` seconds without a move.
// In a lesson it does at once what the lesson asks for.
class SimplePlayer {
 public:
  using Choice = std::function<std::optional<Move>(LevelRun&)>;
  explicit SimplePlayer(double patience = 0, Choice choose = HintedMove)
      : patience(patience), choose(std::move(choose)) {}

  // Call it once a step.
  void Update(LevelRun& run);

  bool IsTouching() const { return touchSteps > 0; }
  int MovesOutsideLessons() const { return movesOutsideLessons; }
  // Why it can't go on; empty while it can.
  std::string_view Trouble() const { return trouble; }

 private:
  double patience;
  Choice choose;
  Progress progress;
  int64_t restSteps = 0;  // these two since the last progress
  int touches = 0;
  int touchSteps = 0;
  int movesOutsideLessons = 0;
  std::string_view trouble;
};

// Whether a plain piece could fall straight on. On a settled board that is a fault.
bool HasHole(const EliminatePage& page);

}  // namespace deriz
