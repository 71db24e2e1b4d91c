#pragma once

#include <string>
#include <vector>

#include "deriz/board/level/level_data.h"

namespace tools {

// What keeps a level that the game could load from being played and won, a line for each fault.
std::vector<std::string> PlayabilityFaults(const deriz::EliminateLevelData& level);

}  // namespace tools
