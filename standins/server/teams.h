#pragma once

#include "standins/server/routes.h"
#include "standins/server/users.h"

// What the other subjects ask of the teams.
namespace standins {

struct TeamSummary {
  std::string id, name, logo, country;
  int memberCount = 0, maxMembers = 50, score = 0;
};

std::vector<TeamSummary> AllTeams(World& world);
std::optional<TeamSummary> TeamOf(World& world, const User& user);
// Lets the user's made-up mates do what is due, such as sending lives.
void CatchUpWithTeam(World& world, const User& user);
// Call it when the user is deleted.
void RemoveFromTeam(World& world, const User& user);

void AddTeamRoutes(Routes& routes);

}  // namespace standins
