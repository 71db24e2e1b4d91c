#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/date_time.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"

namespace game {

struct Context;

// Level 1 is the most active.
enum class ActiveUsersEnum { user_activeLevel_1, user_activeLevel_2, user_activeLevel_3, user_activeLevel_4 };

std::span<const std::string_view> EnumNames(ActiveUsersEnum);

struct ActiveUsersDate {
  std::vector<engine::UtcTime> enterLevel;  // the recent wins
  int ActiveDay = 0;                        // days on which the game ran
  engine::UtcTime ActiveTime;               // when it first ran on the last of them
  engine::UtcTime firstTime;
  engine::UtcTime strategyTime;
  ActiveUsersEnum activeUsersEnum = ActiveUsersEnum::user_activeLevel_1;

  void Fields(auto& f) {
    f("enterLevel", enterLevel);
    f("ActiveDay", ActiveDay);
    f("ActiveTime", ActiveTime);
    f("firstTime", firstTime);
    f("strategyTime", strategyTime);
    f("activeUsersEnum", activeUsersEnum);
  }
  void SetBack(const ClockSetBack& clock) {
    for (engine::UtcTime& win : enterLevel) clock.Start(win);
    for (engine::UtcTime* date : {&ActiveTime, &firstTime, &strategyTime}) clock.Start(*date);
  }
};

// Labels the player by the wins of the last three days and the level reached, once on each day of play.
class ActiveUsersServices {
 public:
  explicit ActiveUsersServices(Context& context);

  void Init();
  // Counts a win. `Init` ties it to the message of a victory.
  void Victory();

  const ActiveUsersDate& GetActiveUsersDate() const { return m_activeUsersDate; }
  // Forgets the wins that are three days old.
  void EnterGame();
  // Measures the player's activity: up to 500 points for the recent wins and up to 50 for the level reached.
  float Weight() const;
  // Gives the player the label that belongs to `weight`.
  void UserLabel(float weight);

  // Whether the first start was at least 72 hours ago.
  bool Full72Hours() const;

  void StrategyTime(engine::UtcTime time);
  // Whether the day of `StrategyTime` is over.
  bool IsNextDay() const;

 private:
  void Read();
  void BeginDay();
  engine::UtcTime ThreeDaysAgo() const;
  void Save();

  Context& context;
  Subscriptions subscriptions;
  ActiveUsersDate m_activeUsersDate;
};

}  // namespace game
