#pragma once

#include "standins/server/teams/team.h"

// A team's weekly race and war.
namespace standins {

// Writes down how they ended. Call it before the team changes; true if it has to be saved.
bool CloseEndedContests(World& world, Team& team);
// Whoever leaves takes the points along.
void DropPoints(World& world, const Team& team, const std::string& publicId);

// `uploaded` holds the fields of "userData" that a save has just brought.
void CountEventPoints(World& world, const User& user, const Json& uploaded);

}  // namespace standins
