#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "backend/records/user_strategy.h"
#include "engine/core/date_time.h"
#include "frame/context.h"

namespace game {

struct UserStrategyDate {
  UserStrategy userStrategy;
  engine::LocalTime endDateTime;
};

// Hands the server's strategies to the features that asked for them: after each launch, and again whenever the home
// form shows, so a handler sees the same strategy many times.
class StrategyInfoServices {
 public:
  // `content` is JSON, but a string comes without its quotes.
  using Handler = std::function<void(const UserStrategy& strategy, const std::string& content, engine::LocalTime end)>;

  explicit StrategyInfoServices(Context& context) : context(context) {}

  void Add(const std::string& name, Handler action) { m_contentDic[name].push_back(std::move(action)); }
  // Removes the handlers, not the strategies.
  void Clear() { m_contentDic.clear(); }

  // Their remaining times count from `dateTime`.
  void SetUserStrategies(const std::vector<UserStrategy>& userStrategies, engine::LocalTime dateTime);
  void SendUserStrategies();
  void Send(const UserStrategyDate& userStrategyDate);

 private:
  Context& context;
  std::map<std::string, std::vector<Handler>> m_contentDic;
  std::vector<UserStrategyDate> m_userStrategies;
};

}  // namespace game
