#pragma once

#include "deriz/display/cover_ui.h"
#include "deriz/display/display_look.h"
#include "deriz/display/gaming_ui.h"
#include "engine/core/screen.h"

namespace deriz {

// How large the display is on this screen, where 1 is its size on one of 9:16 or wider that is just as high.
float AspectScale(const engine::Screen& screen);

// The template "eui" for one play of a level. It hangs below the board's camera and is drawn by it, so it stands still
// while the board shakes, and pieces that fly to their goal pass over it.
struct LevelDisplay {
  explicit LevelDisplay(LevelRun& run);

  const DisplayLook look;
  engine::Object& root;
  const engine::Hold removal;  // of `root`, once the parts are gone
  EliminateCoverUI coverUI;
  EliminateGamingUI gamingUI;
};

}  // namespace deriz
