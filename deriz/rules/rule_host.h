#pragma once

#include "deriz/words/grid.h"

namespace engine {
class Random;
}

namespace deriz {

class EliminatePage;
struct EliminateReactInfo;

// What the plan for the coming pieces makes of a match that has formed while pieces still fall.
enum ShapeState {
  SHAPE_STATE_OK = 0,
  SHAPE_STATE_DISCARD = 1,  // it must wait: the plan wants a better one here
  SHAPE_STATE_WRONG = 2,    // it goes ahead, but the plan no longer fits
};

// All that matches, combinations, hints, shuffles, aims and prop cells know of a level. Clock and log are the page's.
class RuleHost {
 public:
  virtual EliminatePage& Page() const = 0;
  virtual engine::Random& Random() = 0;
  virtual bool IsSuperExchangeMode() const = 0;
  // Whether the page refuses taps, as it may during the level's first moves.
  virtual bool IsForbidTap() const = 0;

  // Goals: whether the level, or a collector on the page, still wants such pieces.
  virtual bool IsTarget(EliminateItemType itemType) const = 0;
  virtual bool IsCollected(EliminateItemType itemType) const = 0;

  // Lessons: the cells that any of their steps shows, and those that missiles must leave alone. Null while none runs.
  virtual const Grid<bool>* TutoralAllShowGrids() const = 0;
  virtual const Grid<bool>* TutoralMissleGrids() const = 0;

  // Plans.
  virtual ShapeState JudgeDynamicStrategyShape(const EliminateReactInfo& match) = 0;
  virtual void OnDynamicStrategyGoWrong() = 0;

 protected:
  ~RuleHost() = default;
};

}  // namespace deriz
