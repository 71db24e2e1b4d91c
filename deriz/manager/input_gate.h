#pragma once

#include <memory>

#include "engine/core/hold.h"

namespace deriz {

// The board takes touches while nobody bars them. A dialog, the settings panel, a sliding page and the figure of a
// live event each hold a bar of their own, so none of them can lift another's.
class InputGate {
 public:
  engine::Hold Bar() {
    ++*bars;
    return engine::Hold([bars = bars] { --*bars; });
  }
  bool IsOpen() const { return *bars == 0; }

 private:
  std::shared_ptr<int> bars = std::make_shared<int>(0);
};

}  // namespace deriz
