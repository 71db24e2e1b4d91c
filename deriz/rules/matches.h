#pragma once

#include <span>
#include <vector>

#include "deriz/rules/react_info.h"
#include "deriz/rules/shapes.h"

namespace deriz {

class EliminatePage;
class RuleHost;
struct EliminateTargetData;

constexpr bool IsMiniGameItemType(EliminateItemType type) {
  return IsBetween(type, EliminateItemType::MiniGameSoap, EliminateItemType::MiniGameToyGiftBox);
}

bool ExistMiniGameTargets(std::span<const EliminateTargetData> targets);

// Returns the cells of `canDeriz`, which can match, without the groups of one colour that may still grow: those that
// touch an empty cell or a busy piece of their colour. `Matches` doesn't use this, but waits for a moment instead.
CellSet ForbidEmptyAndFalling(CellSet canDeriz, const EliminatePage& page);

// Finds matches, colour by colour. For each colour it searches the whole board for the best family of shapes, then for
// the next best, and so on. Each cell belongs to one match at most.
class Matches {
 public:
  explicit Matches(RuleHost& level) : level(level) {}

  // The whole page. `forbidEmptyAndFalling` is for a board that still moves: a match is then only reported a moment
  // after it was first seen, so that pieces on their way can still make a better one of it.
  std::vector<EliminateReactInfo> DerizSynthetic(bool forbidEmptyAndFalling);
  // After a swap: all matches of this cell's colour. A special piece is born here if the cell is part of its match.
  std::vector<EliminateReactInfo> DerizSynthetic(const EliminateGrid& derizGrid) const;

 private:
  bool IsWanted(const EliminateReactInfo& match);
  bool HasWaited(const EliminateReactInfo& match);

  static constexpr int64_t kUnseen = -1;

  RuleHost& level;
  Grid<int64_t> derizSyntheticTimeRecord{kUnseen};  // the step in which a match was first seen in each cell
};

}  // namespace deriz
