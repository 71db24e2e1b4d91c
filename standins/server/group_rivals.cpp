#include "standins/server/group_rivals.h"

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/format.h"
#include "engine/core/random.h"

namespace standins {
namespace {

constexpr int kPaces = 13, kPaceStride = 5;  // The stride visits every pace before it repeats one.
constexpr int kCrownsPerMultipliedWin = 3;
constexpr int kMinRaceTime = 20 * kMinute, kMaxRaceTime = 60 * kMinute, kDefaultTarget = 3, kHighestTarget = 100;

int RaceTarget(const World& world, int stage) {
  const std::string sheet = world.assets.Read("tables/HotAirBalloonActivity_common.tsv").value_or("");
  for (const std::string_view line : engine::Split(sheet, '\n')) {
    const auto cells = engine::Split(line, '\t');
    if (cells.size() < 2 || cells[0] != engine::Format("stage{0}", int64_t{stage} + 1)) continue;
    return std::clamp(engine::Parse<int>(cells[1]).value_or(kDefaultTarget), 1, kHighestTarget);
  }
  return kDefaultTarget;
}

void PlanRace(const World& world, int stage, engine::Random& random, std::vector<Rival>& rivals) {
  const int target = RaceTarget(world, stage);
  const int64_t bestPace = random.Whole(kMinRaceTime + kSecond, kMaxRaceTime) / target;
  for (Rival& rival : rivals) {
    const int64_t pace = bestPace * random.Whole(120, 220) / 100;
    rival.climb = {world.now, pace, random.Whole(std::min(1, target - 1), target), /*finishes=*/false};
  }
  rivals[random.Whole(0, static_cast<int>(rivals.size()))].climb = {world.now, bestPace, target, /*finishes=*/true};
}

Json RacerText(const Climb& climb, int64_t until) {
  int64_t changes = std::max<int64_t>(until - climb.start, 0) / climb.pace;
  if (climb.finishes) changes = std::min<int64_t>(changes, climb.peak);
  Json text{{"HotAirBalloonLevel", changes % (climb.peak + 1)}};
  if (changes > 0) text["HotAirBalloonDateTime"] = DateOf(climb.start + changes * climb.pace).ToIso() + 'Z';
  return text;
}

}  // namespace

const MadeUpPlayer& Rival::Player(const World& world) const {
  return world.population.players[player % world.population.players.size()];
}

std::string Rival::Text(const World& world, const GroupTerms& terms) const {
  if (heldText) return *heldText;
  const MadeUpPlayer& person = Player(world);
  const int64_t now = std::min(world.now, terms.end), until = world.OthersAct() ? now : 0;
  const Json userData = person.UserData(now);
  if (climb) {
    Json text = RacerText(*climb, until);
    AddProfile(text, userData);
    return text.dump();
  }
  const int score =
      person.WinsBetween(terms.start, until) * (terms.category == kMultiplierCategory ? kCrownsPerMultipliedWin : 1);
  Json text = terms.category == kTrophyCategory ? Json{{"Name", person.name}, {"trophy", score}}
                                                : Json{{"id", nullptr}, {"name", person.name}, {"crown", score}};
  if (person.vip) text["PassCheckVip"] = userData["PassCheckVip"];
  text["HeadName"] = person.headName;
  return text.dump();
}

std::vector<Rival> DrawRivals(const World& world, const GroupTerms& terms, const std::string& seed, size_t count) {
  uint64_t bits = 0;
  for (const char letter : seed) bits = bits * 31 + static_cast<unsigned char>(letter);
  engine::Random random(bits);

  const std::vector<MadeUpPlayer>& players = world.population.players;
  std::vector<std::vector<int>> byPace(kPaces);
  for (int i = 0; i < std::ssize(players); ++i) byPace[players[i].pace % kPaces].push_back(i);
  std::vector<Rival> rivals;
  for (size_t turn = 1; rivals.size() < std::min(count, players.size()); ++turn) {
    std::vector<int>& free = byPace[turn * kPaceStride % kPaces];
    if (free.empty()) continue;
    const auto chosen = free.begin() + random.Whole(0, static_cast<int>(free.size()));
    rivals.emplace_back().player = *chosen;
    free.erase(chosen);
  }
  if (terms.category == kRaceCategory) PlanRace(world, terms.level, random, rivals);
  return rivals;
}

void AddProfile(Json& text, const Json& userData) {
  for (const char* field : {"UserNickName", "HeadName", "PassCheckVip"}) {
    if (userData.contains(field)) text[field] = userData[field];
  }
}

}  // namespace standins
