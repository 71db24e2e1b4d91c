#pragma once

#include <string>

namespace engine {
class Log;
}

namespace game {

// Hands the match game the texts of downloaded levels.
class EliminateLevelLoader {
 public:
  explicit EliminateLevelLoader(const engine::Log& log) : log(log) {}

  void Initialize(std::string levelsFolder) { LevelsFolder = std::move(levelsFolder); }
  // Empty if there is no such file or it can't be played, which makes the match game take its own level.
  std::string Load(const std::string& path) const;

 private:
  const engine::Log& log;
  std::string LevelsFolder;
};

}  // namespace game
