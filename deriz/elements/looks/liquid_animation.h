#pragma once

#include <functional>
#include <string_view>

#include "deriz/words/grid.h"
#include "engine/core/component.h"

namespace deriz {

// Which of the eight cells round one hold the liquid: 256, 128 and 64 the row above from the left, 32 and 8 those
// beside it, 4, 2 and 1 the row below.
int LiquidCode(const Grid<bool>& cells, Coord at);

// How the liquid runs in from those: "up", "down_left", "middle" and so on. Empty if it doesn't.
std::string_view FlowOfCode(int code);

// Lets an area flow into a cell, or out of it, by the states of the clip player beside it. Its object is on only then.
class EliminateLiquidAnimation : public engine::Component {
 public:
  using Component::Component;

  // Replaces an animation that is still playing, and drops its callback.
  void PlayAnimation(Coord cell, int state, std::function<void()> onComplete = {});
  void ClipEvent(std::string_view name) override;

 private:
  void OnAnimationDone();

  std::function<void()> onAnimationComplete;
};

}  // namespace deriz
