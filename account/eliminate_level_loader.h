#pragma once

#include <string>

#include "engine/system/files.h"

namespace game {

// Hands the match module the texts of downloaded levels.
struct EliminateLevelLoader {
  // Empty if there is no such file, which makes the module take its own level.
  std::string Load(const std::string& path) const { return engine::ReadFile(LevelsFolder + '/' + path).value_or(""); }

  std::string LevelsFolder;
};

}  // namespace game
