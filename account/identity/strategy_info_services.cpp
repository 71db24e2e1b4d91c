#include "account/identity/strategy_info_services.h"

#include "engine/core/record.h"
#include "engine/core/scene.h"

namespace game {
namespace {

struct StrategyInfoDate {
  static StrategyInfoDate From(const std::string& text) {
    auto entry = engine::FromJson<StrategyInfoDate>(text);
    if (entry.id.empty() || engine::json::IsNull(*entry.content)) throw engine::JsonError("it lacks its id or content");
    return entry;
  }
  std::string ContentText() const {
    return engine::json::IsText(*content) ? engine::json::AsText(*content) : content.Dump();
  }
  void Fields(auto& f) { f("_id", id), f("content", content); }

  std::string id;
  engine::JsonValue content;
};

}  // namespace

void StrategyInfoServices::SetUserStrategies(const std::vector<UserStrategy>& userStrategies,
                                             engine::LocalTime dateTime) {
  m_userStrategies.clear();
  for (const UserStrategy& strategy : userStrategies) {
    m_userStrategies.push_back(
        {strategy, engine::AddSeconds(dateTime, static_cast<double>(strategy.remainingTime) / 1000)});
  }
}

void StrategyInfoServices::SendUserStrategies() {
  for (const UserStrategyDate& strategy : std::vector(m_userStrategies)) Send(strategy);
}

// A bad entry, or a handler that can't use it, doesn't stop the others.
void StrategyInfoServices::Send(const UserStrategyDate& userStrategyDate) {
  const auto& [strategy, end] = userStrategyDate;
  engine::Log& log = context.scene.log;
  for (const std::string& text : strategy.strategyInfoList) {
    StrategyInfoDate entry;
    const std::string where = "an entry of a strategy (" + strategy.id + ')';
    if (!log.Guard(where, [&] { entry = StrategyInfoDate::From(text); })) continue;
    const auto handlers = m_contentDic.find(entry.id);
    if (handlers == m_contentDic.end()) {
      log.WarningOnce("no feature takes the strategy \"" + entry.id + '"');
      continue;
    }
    for (const Handler& handler : std::vector(handlers->second)) {
      log.Guard("the strategy " + entry.id, [&] { handler(strategy, entry.ContentText(), end); });
    }
  }
}

}  // namespace game
