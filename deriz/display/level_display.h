#pragma once

#include "deriz/display/backdrop.h"
#include "deriz/display/cover_ui.h"
#include "deriz/display/display_look.h"
#include "deriz/display/gaming_ui.h"
#include "deriz/manager/level_view.h"
#include "engine/core/screen.h"

namespace deriz {

// The display's size on this screen, relative to a screen of the same height and 9:16 or wider.
float AspectScale(const engine::Screen& screen);

// The backdrop and the template "eui" for one play of a level. They are children of the board's camera and drawn by it,
// so they stand still while the board shakes, and pieces that fly to their goal pass over them.
struct LevelDisplay final : LevelView {
  explicit LevelDisplay(LevelRun& run);
  void Update() override { gamingUI.Update(); }

  Backdrop backdrop;
  const DisplayLook look;
  std::vector<engine::Hold> pages;
  engine::Object& root;
  const engine::Hold removal;  // destroys `root` once the parts are gone
  EliminateCoverUI coverUI;
  EliminateGamingUI gamingUI;
};

}  // namespace deriz
