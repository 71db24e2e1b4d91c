#include "standins/server/leaderboards.h"

#include <algorithm>

#include "standins/server/population.h"
#include "standins/server/teams.h"

namespace standins {
namespace {

enum Category { kPlayers = 1, kLocalPlayers, kFriends, kTeams, kLocalTeams };
constexpr size_t kMaxRows = 100, kFamous = 3;
constexpr int kRefreshSecond = 60;

// Rows are only made for those who are shown.
struct Ranked {
  std::string country;
  std::pair<int64_t, int64_t> levelAndStars;
  std::variant<User, const MadeUpPlayer*> who;
};

std::vector<Ranked> RankPlayers(World& world) {
  std::vector<Ranked> ranking;
  for (const User& user : AllUsers(world)) {
    const Json fields = user.UserData();
    const int64_t level = WholeOf(fields, "PlayerLevel");
    if (level > 0) ranking.push_back({user.Country(), {level, WholeOf(fields, "PlayerStars")}, user});
  }
  for (const MadeUpPlayer& player : world.population.players) {
    ranking.push_back({player.country, {player.level, player.stars}, &player});
  }
  std::ranges::stable_sort(ranking, std::greater(), &Ranked::levelAndStars);
  return ranking;
}

Json RowOf(World& world, const Ranked& ranked) {
  if (const User* user = std::get_if<User>(&ranked.who)) {
    const TeamSummary team = TeamOf(world, *user).value_or(TeamSummary{});
    return Row(user->PublicId(), team.name, team.id, user->UserData().dump());
  }
  const MadeUpPlayer& player = *std::get<const MadeUpPlayer*>(ranked.who);
  return Row(player.publicId, player.teamName, player.teamId, player.UserData(world.now).dump());
}

Json RowOf(World&, const TeamSummary& team) {
  return Row(team.id, team.name, team.logo, team.memberCount, team.maxMembers, team.score);
}

// The best in a country, or in the world if `country` is null.
Json BestRows(World& world, const auto& ranking, const std::string* country) {
  Json rows = Json::array();
  for (const auto& entry : ranking) {
    if (rows.size() < kMaxRows && (!country || entry.country == *country)) rows.push_back(RowOf(world, entry));
  }
  return rows;
}

Reply QueryTop(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  values.Skip();  // the platform
  Reply reply;
  AddLeaderboards(reply, world, user, values.Ints());
  return reply.Add(world.now);
}

Reply QueryFame(World& world, Values&) {
  std::vector<Ranked> ranking = RankPlayers(world);
  ranking.resize(std::min(ranking.size(), kFamous));
  Json members = Json::array();
  for (const Ranked& ranked : ranking) {
    const Json row = RowOf(world, ranked);
    members.push_back(Json::object({{row.front(), row.back()}}));
  }
  Reply reply;
  return reply.AddMap({1}, [&](int) { reply.Add(members); });
}

}  // namespace

void AddLeaderboards(Reply& reply, World& world, const User& user, std::vector<int> categories) {
  std::erase_if(categories, [](int category) { return category < kPlayers || category > kLocalTeams; });
  Require(categories.size() <= kLocalTeams);
  const std::string country = user.Country();
  const std::vector<Ranked> players = RankPlayers(world);
  std::vector<TeamSummary> teams = AllTeams(world);
  std::ranges::stable_sort(teams, std::greater(), &TeamSummary::score);

  reply.Add(kRefreshSecond).AddMap(categories, [&](int category) {
    const std::string* where = category == kLocalPlayers || category == kLocalTeams ? &country : nullptr;
    if (category == kFriends) {
      reply.Add(Json::array());
    } else {
      reply.Add(category < kTeams ? BestRows(world, players, where) : BestRows(world, teams, where));
    }
  });
}

void AddLeaderboardRoutes(Routes& routes) {
  routes.operations["v4/queryTopInfo"] = QueryTop;
  routes.operations["v1/queryFameInfo"] = QueryFame;
}

}  // namespace standins
