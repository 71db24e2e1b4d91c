#include "standins/server/teams.h"

#include "standins/server/population.h"

namespace standins {

std::vector<TeamSummary> AllTeams(World& world) {
  std::vector<TeamSummary> teams;
  for (const MadeUpTeam& team : world.population.teams) {
    TeamSummary summary{team.id, team.name, team.logo, team.country, static_cast<int>(team.members.size())};
    for (const size_t member : team.members) summary.score += world.population.players[member].level;
    teams.push_back(std::move(summary));
  }
  return teams;
}

std::optional<TeamSummary> TeamOf(World&, const User&) { return std::nullopt; }

void RemoveFromTeam(World&, const User&) {}

void CountEventPoints(World&, const User&, const Json&) {}

void AddTeamRoutes(Routes&) {}

}  // namespace standins
