#include "devtools/autoplayer/helper.h"

#include "deriz/manager/level_run.h"
#include "devtools/autoplayer/ai_matching.h"

namespace deriz::autoplayer {

void Helper::Update() {
  LevelRun* run = player.LevelInPlay();
  if (run) hints.Update(*run);
  player.HoldBack(run && (hints.IsTouching() || run->tutorial.ShouldTutoral()));
}

}  // namespace deriz::autoplayer
