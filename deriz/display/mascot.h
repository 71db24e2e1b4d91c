#pragma once

#include "deriz/display/display_part.h"

namespace engine {
class Skeleton;
}

namespace deriz {

// The baker in the middle of the display, who shares the player's feelings. A mood opens with a clip on the lower track
// and settles into a loop on the upper.
class Mascot : public DisplayPart {
 public:
  Mascot(LevelRun& run, engine::Object& root);

  void Update();

 private:
  void CheerAtBlast();
  void OnMovesFell(int moves);
  void OnGoalMet();
  void PlayMood(std::string_view opening, std::string_view loop, float loopDelay);

  engine::Skeleton& bearSpine;
  int seenRemoved = 0;
  float excitement = 0;           // pieces that went a moment ago; older ones are gradually forgotten
  float bearIdleRandomTime = 15;  // to the next flourish; a mood ends the wait, so added moves cheer at once
};

}  // namespace deriz
