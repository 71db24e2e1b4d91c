#pragma once

#include "standins/server/teams/chat.h"

// What made-up players do in a team, so that a lone player has company.
namespace standins {

inline constexpr int64_t kRecruitEvery = 10 * kMinute;

// Posts a greeting and a request for a player who has just joined, and a gift, once per player.
void Welcome(World& world, Team& team, Chat& chat, const User& player);
// Catches up with the clock. True if the team has changed.
bool LetMatesAct(World& world, Team& team);

}  // namespace standins
