#include "standins/server/teams/team.h"

#include <algorithm>

#include "standins/server/population.h"

namespace standins {
namespace {

constexpr const char* kFoundedTeams = "foundedTeams";

std::string TeamKey(const std::string& id) { return "team/" + id; }

Team AtFirst(World& world, const MadeUpTeam& made) {
  Team team{made.id, made.name, made.logo, made.description, made.country, made.minJoinLevel, made.status};
  for (const size_t index : made.members) team.members.push_back({world.population.players[index].publicId});
  team.captain = team.members.at(0).publicId;
  return team;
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
  world.store.Delete(ChatKey(id));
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

void Enter(World& world, Team& team, const User& user) {
  team.members.push_back({user.PublicId(), user.id});
  world.store.Set(OwnKey(user.id, "team"), team.id);
}

}  // namespace standins
