#pragma once

#include <optional>
#include <string>

#include "standins/server/teams/team.h"

namespace standins {

inline constexpr int kNoTeam = 1005;

// The team, with all that has happened since it was last stored.
std::optional<Team> CurrentTeam(World& world, const std::string& id);
Team NeedOwnTeam(World& world, const User& user);

// Removes a member. If it was the captain, another takes over. The caller saves the team, which removes an empty one.
void Dismiss(World& world, Team& team, const std::string& publicId);

}  // namespace standins
