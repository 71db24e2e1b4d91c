#include "standins/server/teams/contests.h"

#include <algorithm>

#include "engine/content/assets.h"
#include "standins/server/population.h"
#include "standins/server/routes.h"
#include "standins/server/teams/current_team.h"

namespace standins {
namespace {

struct Kind {
  const char* name;
  const char* table;  // its row "time" has the weekly window
  const char* field;  // the field of the user data that brings points, and shows them
  size_t fewestMembers, rivals;
};
constexpr Kind kRace{"race", "tables/RacingActivity_common.tsv", "RacingActivityDataNum", 1, 0};
constexpr Kind kWar{"war", "tables/RegimentalWarfareActivity_common.tsv", "RegimentalWarfareNum", 3, 9};

constexpr size_t kMaxTeamSizes[] = {5, 10, 20, 30, 50};
constexpr int64_t kMaxPoints = 10'000'000;

struct Window {
  int64_t start, end;
};

struct Contest {
  static std::string KeyOf(const std::string& id) { return "contest/" + id; }
  const Kind& GetKind() const { return id.starts_with(kWar.name) ? kWar : kRace; }
  void Save(World& world) const { world.store.Save(KeyOf(id), *this); }

  std::string id, teamId;
  int64_t end = 0;
  int64_t scoredUntil = 0;  // for made-up players
  int stage = 0;
  engine::OrderedMap<std::string, int> points, rivals;  // by public id; by team id

  // As of the last `BringUpToDate`. Once the contest has been closed, they are final.
  engine::OrderedMap<std::string, std::string> members;
  std::vector<std::string> standings;
  int sum = 0;

  void Fields(auto& f) {
    f("id", id), f("teamId", teamId), f("end", end), f("scoredUntil", scoredUntil), f("stage", stage);
    f("points", points), f("rivals", rivals), f("members", members), f("standings", standings), f("sum", sum);
  }
};

std::optional<Window> RunningWindow(const World& world, const Kind& kind) {
  const std::string table = world.assets.Read(kind.table).value_or("");
  for (const std::string_view line : engine::Split(table, '\n')) {
    const std::vector<std::string_view> cells = engine::Split(line, '\t');
    if (cells.size() < 3 || cells[0] != "time") continue;
    const auto offset = [&](size_t column) { return engine::Parse<int64_t>(cells[column]).value_or(0) * kSecond; };
    for (const int64_t monday : {WeekStart(world.now), WeekStart(world.now) - kWeek}) {
      const Window window{monday + offset(1), monday + offset(2)};
      if (window.start <= world.now && world.now < window.end) return window;
    }
  }
  return std::nullopt;
}

// The made-up teams that are nearest in size.
engine::OrderedMap<std::string, int> RivalsFor(const World& world, const Team& team, size_t count) {
  std::vector<const MadeUpTeam*> others;
  for (const MadeUpTeam& other : world.population.teams) {
    if (other.id != team.id) others.push_back(&other);
  }
  std::ranges::stable_sort(others, {}, [&](const MadeUpTeam* other) {
    return std::abs(std::ssize(other->members) - std::ssize(team.members));
  });
  engine::OrderedMap<std::string, int> rivals;
  for (size_t i = 0; i < std::min(count, others.size()); ++i) rivals[others[i]->id] = 0;
  return rivals;
}

// The team's running contest. None outside the window, or if the team is too small to begin.
std::optional<Contest> Running(World& world, Team& team, const Kind& kind) {
  const std::optional<Window> window = RunningWindow(world, kind);
  if (!window) return std::nullopt;
  const std::string id = engine::Format("{0}-{1}-{2}", kind.name, team.id, window->start / kSecond);
  if (auto contest = world.store.Load<Contest>(Contest::KeyOf(id))) return contest;
  if (team.members.size() < kind.fewestMembers) return std::nullopt;
  team.contests[id] = window->end;
  team.Save(world);
  return Contest{.id = id,
                 .teamId = team.id,
                 .end = window->end,
                 .scoredUntil = window->start,
                 .rivals = RivalsFor(world, team, kind.rivals)};
}

void ScoreMadeUpPlayers(World& world, const Team& team, Contest& contest) {
  const int64_t from = contest.scoredUntil, to = std::clamp(world.now, from, contest.end);
  contest.scoredUntil = to;
  if (!world.OthersAct()) return;
  for (const Member& member : team.members) {
    const MadeUpPlayer* player = world.population.FindPlayer(member.publicId);
    if (player) contest.points[member.publicId] += player->WinsBetween(from, to);
  }
  for (auto& [id, points] : contest.rivals) {
    const MadeUpTeam* rival = world.population.FindTeam(id);
    if (rival == nullptr) continue;
    for (const size_t index : rival->members) points += world.population.players[index].WinsBetween(from, to);
  }
}

std::string Standing(const auto& team, int points) {
  return Json{{"teamId", team.id}, {"name", team.name}, {"logo", team.logo}, {"contribution", points}}.dump();
}

void BringUpToDate(World& world, const Team& team, Contest& contest) {
  ScoreMadeUpPlayers(world, team, contest);
  contest.members.clear();
  contest.sum = 0;
  for (const Member& member : team.members) {
    Json data = member.UserData(world);
    data[contest.GetKind().field] = contest.points[member.publicId];
    contest.members[member.publicId] = data.dump();
    contest.sum += contest.points[member.publicId];
  }
  contest.standings = {Standing(team, contest.sum)};
  for (const auto& [id, points] : contest.rivals) {
    if (const MadeUpTeam* rival = world.population.FindTeam(id)) contest.standings.push_back(Standing(*rival, points));
  }
  if (contest.stage == 0) {
    const auto tooSmall = [&](size_t largest) { return largest < team.members.size(); };
    contest.stage = 1 + static_cast<int>(std::ranges::count_if(kMaxTeamSizes, tooSmall));
  }
  contest.Save(world);
}

Reply Report(const World& world, const Contest& contest) {
  Json members = Json::array();
  for (const auto& [id, data] : contest.members) members.push_back(Row(id, /*banned*/ false, data));
  const auto secondsLeft = static_cast<int>(std::max<int64_t>(contest.end - world.now, 0) / kSecond);
  if (&contest.GetKind() == &kWar) return Reply().Add(contest.id, contest.end, secondsLeft, contest.standings, members);
  return Reply().Add(members, contest.id, contest.end, secondsLeft, contest.stage, contest.sum);
}

template <const Kind& kind>
Reply QueryRunning(World& world, Values& values) {
  Team team = NeedOwnTeam(world, NeedUser(world, values.Text()));
  std::optional<Contest> contest = Running(world, team, kind);
  Require(contest.has_value());
  BringUpToDate(world, team, *contest);
  return Report(world, *contest);
}

Contest NeedContest(World& world, const std::string& id, const Kind& kind) {
  std::optional<Contest> contest = world.store.Load<Contest>(Contest::KeyOf(id));
  Require(contest && &contest->GetKind() == &kind);
  return *std::move(contest);
}

template <const Kind& kind>
Reply QueryPast(World& world, Values& values) {
  const std::string id = values.Text();
  NeedUser(world, values.Text());
  const std::optional<Team> team = CurrentTeam(world, NeedContest(world, id, kind).teamId);
  Contest contest = NeedContest(world, id, kind);
  if (world.now < contest.end) {
    Require(&kind == &kRace && team);
    BringUpToDate(world, *team, contest);
  }
  return Report(world, contest);
}

Reply CompleteRace(World& world, Values& values) {
  NeedUser(world, values.Text());
  NeedContest(world, values.Text(), kRace);
  return Reply();
}

Reply QueryFlags(World& world, Values& values) {
  const Team team = NeedOwnTeam(world, NeedUser(world, values.Text()));
  return Reply().Add(Row(RunningWindow(world, kWar).has_value(), team.members.size() < kWar.fewestMembers,
                         /*banned*/ false, RunningWindow(world, kRace).has_value(), /*changed team*/ false));
}

}  // namespace

bool CloseEndedContests(World& world, Team& team) {
  bool closed = false;
  for (const auto& [id, end] : engine::OrderedMap(team.contests)) {
    if (end > world.now) continue;
    if (auto contest = world.store.Load<Contest>(Contest::KeyOf(id))) BringUpToDate(world, team, *contest);
    closed = team.contests.Erase(id);
  }
  return closed;
}

void DropPoints(World& world, const Team& team, const std::string& publicId) {
  for (const auto& [id, end] : team.contests) {
    auto contest = world.store.Load<Contest>(Contest::KeyOf(id));
    if (contest && contest->points.Erase(publicId)) contest->Save(world);
  }
}

void CountEventPoints(World& world, const User& user, const Json& uploaded) {
  for (const Kind& kind : {kRace, kWar}) {
    const int64_t won = std::min(WholeOf(uploaded, kind.field), kMaxPoints);
    std::optional<Team> team = won > 0 ? CurrentTeam(world, TeamIdOf(world, user)) : std::nullopt;
    std::optional<Contest> contest = team ? Running(world, *team, kind) : std::nullopt;
    if (!contest) continue;
    int& points = contest->points[user.PublicId()];
    points = static_cast<int>(std::min(points + won, kMaxPoints));
    contest->Save(world);
  }
}

void AddContestRoutes(Routes& routes) {
  routes.operations["v1/queryTeamTreasureInfo"] = QueryRunning<kRace>;
  routes.operations["v1/queryHistoryTeamTreasureInfo"] = QueryPast<kRace>;
  routes.operations["v1/completeTeamTreasure"] = CompleteRace;
  routes.operations["v1/queryTeamBattleInfo"] = QueryRunning<kWar>;
  routes.operations["v1/queryHistoryTeamBattleInfo"] = QueryPast<kWar>;
  routes.operations["v1/queryUserTeamData"] = QueryFlags;
}

}  // namespace standins
