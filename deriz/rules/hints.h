#pragma once

#include <optional>
#include <vector>

namespace deriz {

class EliminateGrid;
class RuleHost;

// A move that can be made. A tap names only its cell, in `otherGrids`. No cell at all means that a colour ball can be
// used, though there is nothing to point at.
struct EliminateHintInfo {
  bool isDeriz = false;  // a plain match
  EliminateGrid* switchFromGrid = nullptr;
  EliminateGrid* switchToGrid = nullptr;
  std::vector<EliminateGrid*> otherGrids;  // the pieces that complete the match
};

class Hints {
 public:
  explicit Hints(RuleHost& level) : level(level) {}

  // The swap that makes the best special piece; failing any swap, a special piece to use. Empty if there is no move.
  std::optional<EliminateHintInfo> FindMostHint() const;

 private:
  RuleHost& level;
};

}  // namespace deriz
