#pragma once

#include "engine/core/math.h"

namespace deriz {

// assets/settings/e_user_setting.json: a note for those who paint the board. The game takes its colours from pictures.
struct EliminateUserSetting {
  engine::Color gridBackgroundColor;

  void Fields(auto& f) { f("gridBackgroundColor", gridBackgroundColor); }
};

}  // namespace deriz
