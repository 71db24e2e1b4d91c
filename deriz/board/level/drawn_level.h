// Levels as people write them: a board drawn in plain words. assets/levels/drawing.md describes the form.
#pragma once

#include <string_view>

#include "deriz/board/level/level_data.h"

namespace deriz {

struct DrawnLevel {
  int number = 0;  // 0 if the drawing names none
  EliminateLevelCoverData cover;
};

// Throws `LevelError`, whose message begins with "line:column: ". Bare rows of cells are a level of one page.
DrawnLevel CompileDrawnLevel(std::string_view drawing);

}  // namespace deriz
