#pragma once

namespace deriz {

// Something that works on a whole page instead of standing in one cell.
class PageElement {
 public:
  virtual ~PageElement() = default;

  // Asked once a step. True keeps the board busy.
  virtual bool IsSomethingFlying() { return false; }
  // Asked once a step. True if it has just turned the cells' fall directions.
  virtual bool WindWave() { return false; }
};

}  // namespace deriz
