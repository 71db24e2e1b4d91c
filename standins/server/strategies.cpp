#include "standins/server/strategies.h"

#include <algorithm>

namespace standins {
namespace {

constexpr int64_t kFirstSeason = 20'454 * kDay;  // 2026-01-01
constexpr int64_t kSeason = 30 * kDay;
constexpr int64_t kFirstCollection = kFirstSeason + kDay;  // a Friday
constexpr int64_t kCollection = 3 * kDay;
constexpr int kCollectedKinds[] = {1, 2, 3, 4, 5, 8, 9, 10};  // few levels hold colour 6
constexpr int kFirstSpecialKind = 8;

struct Strategy {
  std::string name, id;
  int64_t cycle = 0;
  int64_t length = 0;
  std::optional<int64_t> start;  // an operator's begins with the launch that first hands it out
  std::string content;
  void Fields(auto& f) { f("name", name), f("id", id), f("length", length), f("start", start), f("content", content); }
};

Strategy Recurring(const std::string& name, int64_t cycle, int64_t start, int64_t length, const Json& content) {
  return {name, engine::Format("{0}-{1}", name, cycle), cycle, length, start, content.dump()};
}

Strategy Season(int64_t now) {
  const int64_t season = PeriodOf(now, kFirstSeason, kSeason);
  return Recurring("PassCheck", season, SeasonEnd(now) - kSeason, kSeason, {{"level", 34}});
}

Strategy Collection(int64_t now) {
  const int64_t week = PeriodOf(now, kFirstCollection, kWeek), kinds = std::ssize(kCollectedKinds);
  const int kind = kCollectedKinds[(week % kinds + kinds) % kinds];
  const bool special = kind >= kFirstSpecialKind;
  Json stages = Json::array();
  for (int stage = 1; stage <= 6; ++stage) stages.push_back(stage + (special ? 100 : 0));
  return Recurring("CollectActivity", week, kFirstCollection + week * kWeek, kCollection,
                   {{"level", 54},
                    {"id", kind},
                    {"introduceTitle", special ? 2624 : 3411},
                    {"introduceDescribe", special ? 3413 : 3412},
                    {"tabulation", stages}});
}

Strategy PayerTiers(int64_t now) { return Recurring("InternalPurchaseLayering", 0, now, 365 * kDay, Json::object()); }

std::string KeyOf(const User& user) { return OwnKey(user.id, "strategies"); }

std::string GiveByOrder(World& world, Order& order) {
  const std::string key = KeyOf(order.LastUser(world));
  Strategy given{.name = order.Word(), .id = world.NewId(), .length = order.Number() * kSecond};
  given.content = order.HasMore() ? order.Rest() : "{}";
  auto strategies = world.store.LoadOrNew<std::vector<Strategy>>(key);
  std::erase_if(strategies, [&](const Strategy& other) { return other.name == given.name; });
  strategies.push_back(std::move(given));
  world.store.Save(key, strategies);
  return "";
}

}  // namespace

int64_t SeasonEnd(int64_t time) { return kFirstSeason + (PeriodOf(time, kFirstSeason, kSeason) + 1) * kSeason; }

Json StrategyRows(World& world, const User& user) {
  auto given = world.store.LoadOrNew<std::vector<Strategy>>(KeyOf(user));
  for (Strategy& strategy : given) strategy.start = strategy.start.value_or(world.now);
  if (!given.empty()) world.store.Save(KeyOf(user), given);

  std::vector<Strategy> strategies = {PayerTiers(world.now), Season(world.now), Collection(world.now)};
  const auto remaining = [&](const Strategy& strategy) { return *strategy.start + strategy.length - world.now; };
  for (const Strategy& own : given) {
    if (own.length > 0 && remaining(own) <= 0) continue;
    std::erase_if(strategies, [&](const Strategy& usual) { return usual.name == own.name; });
    if (own.length > 0) strategies.push_back(own);
  }

  Json rows = Json::array();
  for (const Strategy& s : strategies) {
    if (remaining(s) <= 0) continue;
    // An operator's content goes out as it stands, even if it isn't JSON.
    const std::string entry = R"({"_id":)" + Json(s.name).dump() + R"(,"content":)" + s.content + '}';
    rows.push_back(Row(s.id, s.cycle, remaining(s), *s.start, *s.start, *s.start + s.length, Row(entry)));
  }
  return rows;
}

void AddStrategyRoutes(Routes& routes) { routes.commands["strategy"] = GiveByOrder; }

}  // namespace standins
