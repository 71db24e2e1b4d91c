// How much is left to do for the goals. That is not the number on a goal's icon: a crate of five lives is more work
// than one of one, and a doughnut as much as its way to the exit is long.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "deriz/words/item_type.h"

namespace deriz {

class EliminatePage;
class Targets;

int WorkFor(EliminateItemType target, const EliminatePage& page, const Targets& targets, int movesLeft);

// The work for each goal, at the level's start and before each move.
class WorkHistory {
 public:
  // Appends a snapshot, and returns its sum.
  int ComputeTargetCurrentCount(const EliminatePage& page, const Targets& targets, int movesLeft);
  void Add(std::span<const EliminateItemType> types, std::vector<int> snapshot);

  // The sum at the start, at least 1.
  int Base() const;
  int Now() const;
  // From 0 to 1; -1 before the first snapshot.
  float ShareDone() const;
  // How much work the last `moves` moves have done. A goal that has grown subtracts nothing.
  int Advance(int moves) const;

  // A line for each snapshot.
  const std::string& Text() const { return text; }

 private:
  std::vector<std::vector<int>> targetCountList;
  std::string text = "目标数量记录\n";
};

}  // namespace deriz
