#pragma once

#include <span>
#include <vector>

#include "deriz/rules/react_info.h"
#include "deriz/rules/touch_host.h"
#include "deriz/words/grid.h"
#include "engine/core/routine.h"

namespace deriz {

class LevelRun;

// What the player's touches ask for: swaps and taps. Decides whether they are a move, and sets their reactions going.
class PlayerMoves final : public TouchHost {
 public:
  explicit PlayerMoves(LevelRun& run) : run(run) {}

  EliminatePage& Page() const override;
  std::vector<engine::Touch> Touches() const override;
  engine::Vec2 ScreenToWorld(engine::Vec2 pixel) const override;
  bool IsUIPropSelected() const override;
  bool IsForbidTap() const override;

  void InteractionBegin() override;
  void InteractionFailed() override;
  void OnlyClickOneGrid(EliminateGrid* grid) override;
  void TrySwitch(EliminateGrid& fromG, EliminateGrid& toG, bool isTutoralSwitch) override;
  void TryDoubleTap(EliminateGrid& tapG) override;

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
