#pragma once

#include "standins/server/teams/team.h"

// A team's weekly race and war.
namespace standins {

// Stores the final standings. Call it before the team changes. Returns whether the team must be saved.
bool CloseEndedContests(World& world, Team& team);
// Removes the points of a member who leaves.
void DropPoints(World& world, const Team& team, const std::string& publicId);

// `uploaded` holds the fields of "userData" that a save has just brought.
void CountEventPoints(World& world, const User& user, const Json& uploaded);

}  // namespace standins
