#pragma once

#include "deriz/board/level/level_data.h"

namespace tools {

inline constexpr int kPlenty = 10'000'000;

// How much of a goal a player can get: from what lies there at the start, what spawners bring, and what objects,
// generators and the level's own records give. `goal` is the name of its family.
int Supply(const deriz::EliminateGridData& cell, deriz::EliminateItemType goal);
int Supply(const deriz::EliminateLevelData& level, const deriz::EliminatePageData& page, deriz::EliminateItemType goal);

// How many pieces of exactly this type the page has or spawns.
int Stock(const deriz::EliminatePageData& page, deriz::EliminateItemType type);

// The types that a spawner may draw.
std::vector<deriz::EliminateItemType> DrawnTypes(const deriz::EliminateSpwanData& spawner);

}  // namespace tools
