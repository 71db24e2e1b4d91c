#pragma once

#include <memory>

#include "engine/core/hold.h"

namespace deriz {

// It is open while nobody bars it. Whoever does holds a bar of their own, so nobody can lift another's, and a bar can't
// outlast its holder.
class Gate {
 public:
  engine::Hold Bar() {
    ++*bars;
    return engine::Hold([bars = bars] { --*bars; });
  }
  bool IsOpen() const { return *bars == 0; }
  int BarCount() const { return *bars; }

 private:
  std::shared_ptr<int> bars = std::make_shared<int>(0);
};

}  // namespace deriz
