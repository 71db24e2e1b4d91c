// When a placement may show an advertisement. Times are the device's.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/date_time.h"

namespace game {

// The rule of one placement.
struct AdStrategyData {
  int OpenLevel = 0;
  std::vector<int> CDs;  // seconds before the day's first, second ... view; the last one repeats
  int Frequency = 0;     // occasions after which an interstitial skips its cool-down
  int TheDailyLimit = 0;
  bool Enable = false;
};

// What has been watched at one placement.
struct AdStatisticsData {
  int64_t LastShowTicks = 0;
  int64_t ShowTimesToday = 0;

  void Fields(auto& f) {
    f("LastShowTicks", LastShowTicks);
    f("ShowTimesToday", ShowTimesToday);
  }
};

// Reads a text like "30;60;120". Returns none unless every piece is a whole number.
std::optional<std::vector<int>> ParseCooldowns(std::string_view text);

// When the wait that began at `sinceTicks` is over. Its length depends on the day's views.
engine::LocalTime CooldownEnd(const AdStrategyData& rule, const AdStatisticsData& views, int64_t sinceTicks);

// Why the placement is closed, cool-downs aside, as a line for the log. None if it is open.
std::optional<std::string> WhyClosed(const std::string& page, const AdStrategyData& rule, const AdStatisticsData& views,
                                     int playerLevel);

// Whether the name of an install campaign says that it was aimed at payers.
bool IsPayCampaign(std::string_view campaign);

}  // namespace game
