#pragma once

#include <span>
#include <vector>

#include "deriz/rules/react_info.h"
#include "deriz/words/grid.h"

namespace deriz {

class LevelRun;

// What the player's touches ask for: swaps and taps. Decides whether they are a move, and sets their reactions going.
class PlayerMoves {
 public:
  explicit PlayerMoves(LevelRun& run) : run(run) {}

  // A move counts when the pieces have changed places, and only if something comes of it.
  void TrySwitch(EliminateGrid& fromG, EliminateGrid& toG, bool isTutoralSwitch);
  // Fires the cell's special piece.
  void TryDoubleTap(EliminateGrid& tapG);
  // A page may refuse taps during the level's first moves.
  bool IsForbidTap() const;

  void InteractionBegin();
  void InteractionFailed();
  // A touch that selects nothing: with a booster chosen, or off the board (null).
  void OnlyClickOneGrid(EliminateGrid* grid);

  // Scores matches and lets them react. `isAutoFall`: they were made by falling.
  void SyntheticReactions(std::span<const EliminateReactInfo> reacts, bool isAutoFall);
  // The special pieces that a move has fired have done their work.
  void OnInteractionReactionComplete();

  // The cell of the last move or booster.
  Coord GetInteractionIndex() const { return interactionIndex; }
  void SetInteractionIndex(Coord cell) { interactionIndex = cell; }

 private:
  bool IsBoardOpenAt(const EliminateGrid& grid) const;
  bool LessonAllows(const EliminateGrid& grid, int order, bool isTap) const;
  std::vector<EliminateReactInfo> MatchesOfSwap(const EliminateGrid& fromG, const EliminateGrid& toG) const;
  EliminateReactInfo CombinationOf(EliminateGrid& fromG, EliminateGrid& toG);
  void FinishOneWaySwap(EliminateGrid& fromG, EliminateGrid& toG, const EliminateReactInfo& combineRes);
  void FinishTwoWaySwap(EliminateGrid& fromG, EliminateGrid& toG, const EliminateReactInfo& combineRes);
  void SwapBack(EliminateGrid& fromG, EliminateGrid& toG);
  void InteractionDoneBeforeReaction();
  void PropReactions(const EliminateReactInfo& react);
  void SyntheticAndPropReactions(const EliminateReactInfo& propReact, const EliminateReactInfo& syntheticReact);
  void InteractSucceed();

  LevelRun& run;
  Coord interactionIndex;
};

}  // namespace deriz
