// The two sheets that follow from how many levels are drawn.
#pragma once

#include <string>

#include "data/level_kind.h"

namespace tools {

// The map ends before the first number that has no drawing.
int CountLevels(const std::string& assets);

game::LevelBtnEnum KindOf(int level);

// A row for each level, and then one for the trophy at the end of the map.
std::string LevelSheet(int levels);

// The trophy road repeats the last thirty levels, which everybody who gets there has won.
std::string CompetitionLevelSheet(int levels);

}  // namespace tools
