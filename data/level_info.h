#pragma once

#include <string>

namespace game {

// A level that came by download.
struct LevelInfo {
  int level = 0;
  int type = 0;        // a LevelBtnEnum
  std::string branch;  // "main" for the levels of the map
};

}  // namespace game
