#pragma once

#include "engine/core/math.h"

namespace deriz {

class EliminateItem;
class EliminatePage;

// What falling pieces ask of the level and tell it. Sounds and counts go to the page's own host.
class FallHost {
 public:
  virtual EliminatePage& Page() const = 0;

  // Reasons to look for falls. Each call also resets its reason.
  virtual bool ShouldCheckFall() = 0;
  virtual bool IsMissleLockChanged() = 0;
  // The board has just come to rest, so what can still fall does so whatever the plan says.
  virtual bool IsLastCheckFall() = 0;

  // A piece has entered another cell.
  virtual void OnOneFallChanged() = 0;
  virtual void OnLanded() = 0;
  // A piece waits for a planned one that can't come.
  virtual void OnPlanStuck() = 0;
  // The piece is about to leave by an exit. Returns the position of its goal.
  virtual engine::Vec3 OnExit(const EliminateItem& item) = 0;

 protected:
  ~FallHost() = default;
};

}  // namespace deriz
