#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

// Stored in players' saves: never correct its spelling.
inline constexpr const char* LEADERBOARD_DATA = "Leaderboard_Data";
inline constexpr const char* LEADERBOARD_TEAM_DATA = "Leaderboard_Team_Data";

}  // namespace game::ProConst
