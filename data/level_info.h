#pragma once

#include <string>

namespace game {

// A level that came by download.
struct LevelInfo {
  int level = 0;
  int type = 0;        // a LevelBtnEnum
  std::string branch;  // "main" for the levels of the map

  void Fields(auto& f) { f("level", level), f("type", type), f("branch", branch); }
};

}  // namespace game
