#pragma once

#include "deriz/display/display_part.h"
#include "deriz/eliminate_types.h"

namespace deriz {

// The button of one booster. Each booster has two: one below the board, and its copy above the booster's mask.
class BoosterButton : public DisplayPart {
 public:
  BoosterButton(LevelRun& run, engine::Object& root, PropType propType);

 private:
  void ChangePropCountShow() const;

  const PropType propType;
};

}  // namespace deriz
