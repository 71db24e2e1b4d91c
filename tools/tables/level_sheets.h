// The two sheets that follow from how many levels are drawn.
#pragma once

#include <string>
#include <vector>

#include "data/level_kind.h"

namespace tools {

// Far beyond any pack of levels for the map.
inline constexpr int kFirstTrophyLevel = 90001;

// The map and the trophy's levels each end before the first number that has no drawing.
int CountLevels(const std::string& assets);
int CountTrophyLevels(const std::string& assets);
// The numbers of both kinds of levels.
std::vector<int> AllLevels(const std::string& assets);

game::LevelBtnEnum KindOf(int level);

// A row for each level, and then one for the trophy at the end of the map.
std::string LevelSheet(int levels);

std::string CompetitionLevelSheet(int trophyLevels);

}  // namespace tools
