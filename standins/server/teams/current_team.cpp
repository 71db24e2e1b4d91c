#include "standins/server/teams/current_team.h"

#include <algorithm>

#include "standins/server/teams/contests.h"
#include "standins/server/teams/made_up_mates.h"

namespace standins {
namespace {

// Real players come first, deputies before others, and then the longest-serving.
const Member& Successor(const Team& team) {
  const auto rank = [&](const Member& member) { return std::pair(member.IsReal(), team.IsDeputy(member.publicId)); };
  return *std::ranges::max_element(team.members, {}, rank);
}

}  // namespace

std::optional<Team> CurrentTeam(World& world, const std::string& id) {
  std::optional<Team> team = StoredTeam(world, id);
  if (!team) return team;
  if (const int64_t week = WeekStart(world.now); std::exchange(team->week, week) != week) {
    team->helps = 0;
    for (Member& member : team->members) member.helps = 0;
  }
  const bool closed = CloseEndedContests(world, *team);
  if (LetMatesAct(world, *team) || closed) team->Save(world);
  return team;
}

Team NeedOwnTeam(World& world, const User& user) {
  std::optional<Team> team = CurrentTeam(world, TeamIdOf(world, user));
  Require(team.has_value(), kNoTeam);
  return *std::move(team);
}

void Dismiss(World& world, Team& team, const std::string& publicId) {
  const Member leaver = team.Need(publicId);
  if (leaver.IsReal()) world.store.Delete(OwnKey(leaver.userId, "team"));
  DropPoints(world, team, leaver.publicId);
  std::erase_if(team.members, [&](const Member& member) { return member.publicId == leaver.publicId; });
  if (team.captain == leaver.publicId && !team.members.empty()) team.captain = Successor(team).publicId;
  std::erase(team.deputies, leaver.publicId);
  std::erase(team.deputies, team.captain);
}

}  // namespace standins
