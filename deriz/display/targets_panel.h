#pragma once

#include <vector>

#include "deriz/display/display_part.h"

namespace engine {
class Text;
}

namespace deriz {

// The level's goals: an icon each, with a number that follows the real count, or a tick.
class TargetsPanel : public DisplayPart {
 public:
  TargetsPanel(LevelRun& run, engine::Object& root);

  void Update();
  // Where the goal's pieces fly to. There is room for four; further goals count unseen, and their pieces fly to the
  // last icon.
  const engine::Object& IconOf(int slot) const;

 private:
  struct ShownSlot {
    engine::Object& object;
    engine::Text& number;
    int targetTextCountDown;
    float targetTextCountDownTimeRemained = -1;
  };

  void OnCountChanged(int slot);
  void ShowMissing() const;

  std::vector<ShownSlot> targets;
};

}  // namespace deriz
