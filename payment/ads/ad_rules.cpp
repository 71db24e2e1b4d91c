#include "payment/ads/ad_rules.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/letter_case.h"

namespace game {

std::optional<std::vector<int>> ParseCooldowns(std::string_view text) {
  std::vector<int> cooldowns;
  for (const std::string_view piece : engine::Split(text, ';')) {
    const std::optional<int> seconds = engine::Parse<int>(piece);
    if (!seconds) return std::nullopt;
    cooldowns.push_back(*seconds);
  }
  return cooldowns;
}

engine::LocalTime CooldownEnd(const AdStrategyData& rule, const AdStatisticsData& views, int64_t sinceTicks) {
  const engine::LocalTime since{{std::clamp<int64_t>(sinceTicks, 0, engine::kLastTick)}};
  if (rule.CDs.empty()) return since;
  return engine::AddSeconds(since, rule.CDs[std::clamp<int64_t>(views.ShowTimesToday, 0, std::ssize(rule.CDs) - 1)]);
}

std::optional<std::string> WhyClosed(const std::string& page, const AdStrategyData& rule, const AdStatisticsData& views,
                                     int playerLevel) {
  if (!rule.Enable) return page + "广告策略已被禁用";
  if (playerLevel < rule.OpenLevel) {
    return engine::Format("玩家未到达page开启等级， 玩家等级{0}， 广告开启等级{1}", playerLevel, rule.OpenLevel);
  }
  if (rule.TheDailyLimit >= 0 && views.ShowTimesToday >= rule.TheDailyLimit) {
    return engine::Format("广告今日观看上限已看完， 已观看{0}， 今日上限{1}", views.ShowTimesToday, rule.TheDailyLimit);
  }
  return std::nullopt;
}

bool IsPayCampaign(std::string_view campaign) {
  const std::string name = engine::ToLower(campaign);
  return std::ranges::any_of(std::string_view("/-_#%"), [&](char separator) {
    return name.find(engine::Format("{0}pay{0}", separator)) != std::string::npos;
  });
}

}  // namespace game
