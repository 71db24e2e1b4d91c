#pragma once

namespace deriz {

struct EliminateReactInfo;

enum class ShapeState {
  SHAPE_STATE_OK,
  SHAPE_STATE_DISCARD,  // not yet: a better match is on its way
  SHAPE_STATE_WRONG,    // it goes ahead, but the plan no longer fits the board
};

// What matches and falls ask of the dynamic difficulty's planner, in the levels that have one.
class Planner {
 public:
  virtual ShapeState JudgeDynamicStrategyShape(const EliminateReactInfo& shapeResult) = 0;
  virtual void OnDynamicStrategyGoWrong() = 0;

 protected:
  ~Planner() = default;
};

}  // namespace deriz
