#pragma once

#include <array>
#include <map>
#include <string_view>

#include "deriz/eliminate_types.h"

namespace engine {
class Log;
}

namespace deriz {

// One number for each level and type of player: extra moves in one table, the default difficulty in another.
class LevelTable {
 public:
  LevelTable() = default;

  // A header, then lines of "level,None,A,B,C[,D,E,F]". Shorter lines are skipped, and what isn't a number counts as 0.
  LevelTable(std::string_view text, engine::Log& log);

  // Returns 0 for a level without a line.
  int At(int level, PlayerType playerType) const;

 private:
  std::map<int, std::array<int, 8>> rows;
};

}  // namespace deriz
