#pragma once

namespace deriz {

// Something that works on a whole page instead of standing in one cell.
class PageElement {
 public:
  virtual ~PageElement() = default;

  // Called in steps in which the pieces rest. The board stays busy while it returns true.
  virtual bool IsSomethingFlying() { return false; }
  // Called once a step. Returns true if it has just turned the cells' fall directions.
  virtual bool WindWave() { return false; }
};

}  // namespace deriz
