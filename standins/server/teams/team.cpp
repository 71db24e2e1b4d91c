#include "standins/server/teams/team.h"

#include <algorithm>

#include "standins/server/population.h"
#include "standins/server/teams/chat.h"
#include "standins/server/teams/contests.h"
#include "standins/server/teams/made_up_mates.h"

namespace standins {
namespace {

constexpr const char* kFoundedTeams = "foundedTeams";

std::string TeamKey(const std::string& id) { return "team/" + id; }

Team AtFirst(World& world, const MadeUpTeam& made) {
  Team team{made.id, made.name, made.logo, made.description, made.country, made.minJoinLevel, made.status};
  for (const size_t place : made.members) team.members.push_back({world.population.players[place].publicId});
  team.captain = team.members.at(0).publicId;
  return team;
}

// Real players come first, deputies before others, and then the longest-serving.
const Member& Successor(const Team& team) {
  const auto rank = [&](const Member& member) { return std::pair(member.IsReal(), team.IsDeputy(member.publicId)); };
  return *std::ranges::max_element(team.members, {}, rank);
}

}  // namespace

Json Member::UserData(World& world) const {
  if (IsReal()) return NeedUser(world, userId).UserData();
  const MadeUpPlayer* player = world.population.FindPlayer(publicId);
  return player ? player->UserData(world.now) : Json::object();
}

Member* Team::Find(std::string_view publicId) {
  const auto found = std::ranges::find(members, publicId, &Member::publicId);
  return found == members.end() ? nullptr : &*found;
}

Member& Team::Need(std::string_view publicId) {
  Member* member = Find(publicId);
  Require(member != nullptr);
  return *member;
}

bool Team::IsDeputy(const std::string& publicId) const { return std::ranges::count(deputies, publicId) > 0; }

std::vector<Member> Team::MadeUpMembers() const {
  std::vector<Member> madeUp = members;
  std::erase_if(madeUp, std::mem_fn(&Member::IsReal));
  return madeUp;
}

int Team::Score(World& world) const {
  constexpr int64_t kHighestLevel = 1'000'000;
  int64_t score = 0;
  for (const Member& member : members) {
    const MadeUpPlayer* player = member.IsReal() ? nullptr : world.population.FindPlayer(member.publicId);
    score +=
        player ? player->level : std::clamp<int64_t>(WholeOf(member.UserData(world), "PlayerLevel"), 0, kHighestLevel);
  }
  return static_cast<int>(score);
}

void Team::Save(World& world) const {
  if (!world.population.FindTeam(id) && (members.empty() || !world.store.Has(TeamKey(id)))) {
    auto founded = world.store.LoadOrNew<std::vector<std::string>>(kFoundedTeams);
    std::erase(founded, id);
    if (!members.empty()) founded.push_back(id);
    world.store.Save(kFoundedTeams, founded);
  }
  if (!members.empty()) return world.store.Save(TeamKey(id), *this);
  world.store.Delete(TeamKey(id));
  world.store.Delete(Chat::KeyOf(id));
}

std::optional<Team> StoredTeam(World& world, const std::string& id) {
  if (auto team = world.store.Load<Team>(TeamKey(id))) return team;
  const MadeUpTeam* made = world.population.FindTeam(id);
  return made ? std::optional(AtFirst(world, *made)) : std::nullopt;
}

std::vector<Team> StoredTeams(World& world) {
  std::vector<Team> teams;
  for (const MadeUpTeam& made : world.population.teams) teams.push_back(*StoredTeam(world, made.id));
  for (const std::string& id : world.store.LoadOrNew<std::vector<std::string>>(kFoundedTeams)) {
    teams.push_back(StoredTeam(world, id).value());
  }
  return teams;
}

std::string TeamIdOf(World& world, const User& user) { return world.store.Get(OwnKey(user.id, "team")).value_or(""); }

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

void Enter(World& world, Team& team, const User& user) {
  team.members.push_back({user.PublicId(), user.id});
  world.store.Set(OwnKey(user.id, "team"), team.id);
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
