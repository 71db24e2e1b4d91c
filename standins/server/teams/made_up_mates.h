#pragma once

#include "standins/server/teams/chat.h"

// What made-up players do in a team, so that a lone player has company.
namespace standins {

inline constexpr int64_t kRecruitEvery = 10 * kMinute;

// A greeting, a request and a gift for a player who has just joined.
void Welcome(World& world, Team& team, Chat& chat);
// Catches up with the clock. True if the team has changed.
bool LetMatesAct(World& world, Team& team);

}  // namespace standins
