#include "standins/server/teams.h"

#include <algorithm>

#include "standins/server/population.h"
#include "standins/server/teams/current_team.h"
#include "standins/server/teams/made_up_mates.h"

namespace standins {
namespace {

constexpr int kHasTeam = 1005, kTeamFull = 1006, kTeamClosed = 1008, kEnoughDeputies = 1011;
constexpr size_t kMaxDeputies = 3, kMaxOffered = 20;
// One for each way in which a join can end.
constexpr std::string_view kAlwaysOffered[] = {"Early Birds", "Full Basket", "Secret Garden", "Master Bakers"};

TeamSummary Summary(World& world, const Team& team) {
  const auto members = static_cast<int>(team.members.size());
  return {team.id, team.name, team.logo, team.country, members, Team::kMaxMembers, team.Score(world)};
}

Reply Describe(World& world, const Team& team, int code = kOk) {
  Json members = Json::object();
  for (const Member& member : team.members) {
    Json data = member.UserData(world);
    data["TeamId"] = team.id;
    data["TeamName"] = team.name;
    data["weeklyHelps"] = member.helps;
    members[member.publicId] = data.dump();
  }
  return Reply(code).Add(team.id, team.logo, team.name, team.description, Team::kMaxMembers, team.minJoinLevel,
                         team.Score(world), team.helps, team.captain, team.status, members);
}

Reply List(const std::vector<Team>& teams) {
  Json rows = Json::array();
  for (const Team& team : teams)
    rows.push_back(Row(team.id, team.logo, team.name, Team::kMaxMembers, team.members.size()));
  return Reply().Add(rows);
}

void ReadTerms(Values& values, Team& team) {
  team.description = values.Text();
  team.status = values.Int();
  team.minJoinLevel = values.Int();
  Require((team.status == Team::kOpen || team.status == Team::kClosed) && team.minJoinLevel >= 0);
}

void Expel(World& world, Team& team, const Member& remover, const std::string& publicId) {
  Chat chat(world, team);
  const Json notice{{"md5UserId", publicId}, {"kickedNickname", team.Need(publicId).Nickname(world)}};
  chat.Post(remover, kRemoved, notice.dump());
  chat.DropRequestsOf(publicId);
  Dismiss(world, team, publicId);
  chat.Save();
}

Reply CreateTeam(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  if (const auto own = CurrentTeam(world, TeamIdOf(world, user))) return Describe(world, *own, kHasTeam);
  Team team{.id = world.NewId(), .country = user.Country(), .captain = user.PublicId(), .week = WeekStart(world.now)};
  team.logo = values.Text();
  team.name = values.Text();
  Require(!team.name.empty());
  ReadTerms(values, team);
  team.nextRecruit = world.now + kRecruitEvery;
  Enter(world, team, user);
  Chat chat(world, team);
  chat.Post(team.members.back(), kJoined);
  chat.Save();
  return Describe(world, team);
}

Reply Edit(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  Team team = NeedOwnTeam(world, user);
  Require(team.captain == user.PublicId() || team.IsDeputy(user.PublicId()));
  team.logo = values.Text();
  ReadTerms(values, team);
  team.Save(world);
  return Reply();
}

Reply JoinTeam(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  std::optional<Team> team = CurrentTeam(world, values.Text());
  Require(team.has_value());
  if (team->Find(user.PublicId())) return Describe(world, *team);
  Require(team->members.size() < Team::kMaxMembers, kTeamFull);
  Require(team->status == Team::kOpen, kTeamClosed);
  RemoveFromTeam(world, user);
  Enter(world, *team, user);
  Chat chat(world, *team);
  chat.Post(team->members.back(), kJoined);
  Welcome(world, *team, chat, user);
  chat.Save();
  return Describe(world, *team);
}

Reply Leave(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  Require(!TeamIdOf(world, user).empty(), kNoTeam);
  RemoveFromTeam(world, user);
  return Reply();
}

Reply Kick(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  Team team = NeedOwnTeam(world, user);
  const std::string caller = user.PublicId(), target = values.Text();
  Require(target != team.captain && (caller == team.captain || (team.IsDeputy(caller) && !team.IsDeputy(target))));
  Expel(world, team, team.Need(caller), target);
  return Reply();
}

template <bool named>
Reply ChangeRole(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  Team team = NeedOwnTeam(world, user);
  const Member member = team.Need(values.Text());
  Require(team.captain == user.PublicId() && member.publicId != team.captain &&
          team.IsDeputy(member.publicId) != named);
  if (named) {
    Require(team.deputies.size() < kMaxDeputies, kEnoughDeputies);
    team.deputies.push_back(member.publicId);
  } else {
    std::erase(team.deputies, member.publicId);
  }
  Chat chat(world, team);
  chat.Post(team.Need(team.captain), named ? kDeputyNamed : kDeputyUnnamed,
            Json{{"md5UserId", member.publicId}}.dump());
  chat.Save();
  return Reply().Add(team.deputies);
}

Reply Offer(World& world, Values& values) {
  NeedUser(world, values.Text());
  std::vector<Team> teams = StoredTeams(world);
  std::ranges::stable_partition(teams,
                                [](const Team& team) { return std::ranges::any_of(team.members, &Member::IsReal); });
  for (size_t index = teams.size(); index-- > 0 && teams.size() > kMaxOffered;) {
    const bool always =
        world.population.FindTeam(teams[index].id) && std::ranges::count(kAlwaysOffered, teams[index].name);
    if (!always) teams.erase(teams.begin() + static_cast<ptrdiff_t>(index));
  }
  return List(teams);
}

Reply Search(World& world, Values& values) {
  values.Skip();  // the platform
  const std::string wanted = values.Text();
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : c; };
  std::vector<Team> teams = StoredTeams(world);
  std::erase_if(teams,
                [&](const Team& team) { return std::ranges::search(team.name, wanted, {}, lower, lower).empty(); });
  return List(teams);
}

Reply QueryTeam(World& world, Values& values) {
  values.Skip();  // the platform
  const std::optional<Team> team = CurrentTeam(world, values.Text());
  Require(team.has_value());
  return Describe(world, *team).Add(team->deputies);
}

std::string KickByOrder(World& world, Order& order) {
  const User user = order.LastUser(world);
  Team team = NeedOwnTeam(world, user);
  Expel(world, team, team.Need(team.captain), user.PublicId());
  return "";
}

}  // namespace

std::vector<TeamSummary> AllTeams(World& world) {
  std::vector<TeamSummary> summaries;
  for (const Team& team : StoredTeams(world)) summaries.push_back(Summary(world, team));
  return summaries;
}

std::optional<TeamSummary> TeamOf(World& world, const User& user) {
  const std::optional<Team> team = StoredTeam(world, TeamIdOf(world, user));
  return team ? std::optional(Summary(world, *team)) : std::nullopt;
}

void CatchUpWithTeam(World& world, const User& user) { CurrentTeam(world, TeamIdOf(world, user)); }

void RemoveFromTeam(World& world, const User& user) {
  std::optional<Team> team = CurrentTeam(world, TeamIdOf(world, user));
  if (!team) return;
  Chat chat(world, *team);
  chat.Post(team->Need(user.PublicId()), kLeft);
  chat.DropRequestsOf(user.PublicId());
  Dismiss(world, *team, user.PublicId());
  chat.Save();
}

void AddTeamRoutes(Routes& routes) {
  routes.operations["v1/createTeam"] = CreateTeam;
  routes.operations["v1/editTeam"] = Edit;
  routes.operations["v2/joinTeam"] = JoinTeam;
  routes.operations["v1/leaveTeam"] = Leave;
  routes.operations["v1/kickTeamMember"] = Kick;
  routes.operations["v1/addTeamAdmin"] = ChangeRole<true>;
  routes.operations["v1/removeTeamAdmin"] = ChangeRole<false>;
  routes.operations["v2/queryTeam"] = Offer;
  routes.operations["v2/searchTeam"] = Search;
  routes.operations["v3/queryTeamInfo"] = QueryTeam;
  routes.commands["kick"] = KickByOrder;
  AddChatRoutes(routes);
  AddContestRoutes(routes);
}

}  // namespace standins
