#pragma once

#include "deriz/tools/simple_player.h"

namespace deriz::autoplayer {

class AIMatching;

// The automatic player knows neither lessons nor fences, and takes some loose pieces for fixed ones. While its cycle
// runs, this makes the hint's move for it: in a lesson, and when it has let the board rest for too long.
class Helper {
 public:
  explicit Helper(AIMatching& player) : player(player) {}

  // Call it once a step.
  void Update();

  SimplePlayer hints{/*patience=*/5};

 private:
  AIMatching& player;
};

}  // namespace deriz::autoplayer
