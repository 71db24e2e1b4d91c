#pragma once

#include <vector>

#include "deriz/display/display_part.h"

namespace engine {
class ClipPlayer;
class Text;
}  // namespace engine

namespace deriz {

// The number of moves that are left. It pulses when they are few. For each move that is added, and each that bonus time
// spends, a copy of the number fades away from it: a heart beat.
class MovesPanel : public DisplayPart {
 public:
  static constexpr int interactionPromptThreshold = 3;

  MovesPanel(LevelRun& run, engine::Object& root);

  const engine::Object& Counter() const { return counter; }

 private:
  void OnChanged(int moves);
  void OnCountUpEnded();
  void OnWon();
  void ShowNumber() const;
  void BeatHeart(int number);

  engine::Object& counter;
  engine::Object& heartBeats;
  engine::Text& interactionCountDownShow;
  engine::ClipPlayer& interactionCountDownAnimator;
  std::vector<engine::ClipPlayer*> interactionHeartBeatAnimators;
  size_t interactionHeartBeatIndex = 0;
};

}  // namespace deriz
