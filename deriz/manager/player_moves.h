#pragma once

#include <span>
#include <vector>

#include "deriz/rules/react_info.h"
#include "deriz/words/grid.h"
#include "engine/core/routine.h"

namespace deriz {

class LevelRun;

// What the player's touches ask for: swaps and taps. Decides whether they are a move, and sets their reactions going.
class PlayerMoves {
 public:
  explicit PlayerMoves(LevelRun& run) : run(run) {}

  // A page may refuse taps during the level's first moves.
  bool IsForbidTap() const;

  void InteractionBegin();
  void InteractionFailed();
  // A touch that selects nothing: with a booster chosen, or off the board (null).
  void OnlyClickOneGrid(EliminateGrid* grid);
  // A move counts when the pieces have changed places, and only if something comes of it.
  void TrySwitch(EliminateGrid& fromG, EliminateGrid& toG, bool isTutoralSwitch);
  // Fires the cell's special piece.
  void TryDoubleTap(EliminateGrid& tapG);

  // Scores matches and lets them react. `isAutoFall`: they were made by falling.
  void SyntheticReactions(std::span<const EliminateReactInfo> reacts, bool isAutoFall);

 private:
  bool IsBoardOpenAt(const EliminateGrid& grid) const;
  bool LessonAllows(const EliminateGrid& grid, int order, bool isTap) const;
  std::vector<EliminateReactInfo> MatchesOfSwap(const EliminateGrid& fromG, const EliminateGrid& toG) const;
  EliminateReactInfo CombinationOf(EliminateGrid& fromG, EliminateGrid& toG);
  engine::Routine Swap(EliminateGrid& fromG, EliminateGrid& toG);
  void FireCombination(EliminateGrid& fromG, EliminateGrid& toG, const EliminateReactInfo& combineRes);
  void ReactToSwap(EliminateGrid& fromG, EliminateGrid& toG, const EliminateReactInfo& combineRes,
                   std::span<const EliminateReactInfo> matches);
  void InteractionDoneBeforeReaction();
  void PropReactions(const EliminateReactInfo& react);
  void SyntheticAndPropReactions(const EliminateReactInfo& propReact, const EliminateReactInfo& syntheticReact);
  void InteractSucceed();

  LevelRun& run;
};

}  // namespace deriz
