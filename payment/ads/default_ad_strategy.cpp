#include "payment/ads/default_ad_strategy.h"

#include <algorithm>
#include <limits>

#include "data/sheets/advertising.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using engine::Format;

constexpr std::string_view kStatisticsPrefix = "AD_STATISTICS_DATA_";
constexpr const char* kLaunchDateKey = "GAME_LAUNCH_DATE";

std::string KeyOf(std::string_view page) { return std::string(kStatisticsPrefix).append(page); }

AdStrategyData RuleFrom(const AdStartegy::Local& row, const engine::Log& log) {
  const std::optional<std::vector<int>> cooldowns = ParseCooldowns(row.CDs);
  if (!cooldowns) log.Error("广告策略时间cd格式配置有误，请检查->" + row.CDs);
  return {.OpenLevel = row.openLevel,
          .CDs = cooldowns.value_or(std::vector{0}),
          .Frequency = row.frequency,
          .TheDailyLimit = row.TheDailyLimit < 0 ? std::numeric_limits<int>::max() : row.TheDailyLimit,
          .Enable = row.Enabled == 1};
}

}  // namespace

void DefaultAdStrategy::LoadRules(std::span<const AdStartegy::Local> rows) {
  rules.clear();
  for (const AdStartegy::Local& row : rows) {
    rules[row.page] = RuleFrom(row, context.scene.log);
    statistics[row.page] = context.store.GetObjectData<AdStatisticsData>(KeyOf(row.page));
    CorrectDate(row.page);
  }
}

void DefaultAdStrategy::LoadRemoteRules(const std::string& json) {
  const engine::Log& log = context.scene.log;
  std::vector<AdStartegy::Local> rows;
  try {
    rows = engine::FromJson<std::vector<AdStartegy::Local>>(json);
    if (std::ranges::count(rows, "", &AdStartegy::Local::page) > 0) throw engine::JsonError("a row has no page");
  } catch (const engine::JsonError& error) {
    return log.Error(Format("更新广告关控失败。json->{0}, error->{1}", json, error.what()));
  }
  if (rows.empty()) return log.Error("更新广告关控失败。json->" + json);
  for (const auto& [page, rule] : rules) {
    if (std::ranges::count(rows, page, &AdStartegy::Local::page) > 0) continue;
    log.Warning(Format("the remote advertisement rules have no row for \"{0}\", so nothing limits it", page));
  }
  LoadRules(rows);
  log.Info("更新广告关控成功。json->" + json);
}

void DefaultAdStrategy::BeginDay() {
  DataMgr& store = context.store;
  const int64_t today = context.time.Today().ticks;
  auto saving = store.Transaction();
  if (store.GetObjectData<int64_t>(kLaunchDateKey) < today) {
    // The remote list comes later, and may name placements that the table doesn't.
    for (const std::string& key : store.GetPreferences().GetAllKeys()) {
      if (!key.starts_with(kStatisticsPrefix) || key.ends_with("Damaged")) continue;
      statistics[key.substr(kStatisticsPrefix.size())] = store.GetObjectData<AdStatisticsData>(key);
    }
    for (auto& [page, views] : statistics) {
      views.ShowTimesToday = 0;
      Save(page);
    }
  }
  store.SaveObjectData(kLaunchDateKey, today);
  saving.Commit();
}

bool DefaultAdStrategy::HasVideo(const std::string& page) {
  const AdStrategyData* rule = RuleOf(page);
  if (rule == nullptr) return AllowWithoutRule(page);
  if (!IsOpen(page, *rule)) return false;

  const AdStatisticsData& views = CorrectDate(page);
  const engine::LocalTime next = CooldownEnd(*rule, views, views.LastShowTicks);
  if (next <= context.scene.clock.Local()) return true;
  context.scene.log.Info(Format("广告cd中， 下次观看时间{0}", next.ToIso()));
  return false;
}

bool DefaultAdStrategy::HasInterstitial(const std::string& page) {
  const AdStrategyData* rule = RuleOf(page);
  if (rule == nullptr) return AllowWithoutRule(page);
  if (!IsOpen(page, *rule)) return false;

  const bool cooledDown = CooldownEnd(*rule, statistics[page], globalLastShowAdTicks) <= context.scene.clock.Local();
  if (!cooledDown && globalAdFrequency < rule->Frequency) {
    context.scene.log.Info(Format("频率不对，当前频率{0}， 配置频率{1}", globalAdFrequency, rule->Frequency));
    return false;
  }
  context.scene.log.Info(Format("page[{0}]可观看广告。", page));
  return true;
}

float DefaultAdStrategy::GetAdvertisingLeftSeconds(const std::string& page) {
  const AdStrategyData* rule = RuleOf(page);
  if (rule == nullptr) return 0;
  const AdStatisticsData& views = CorrectDate(page);
  const engine::LocalTime end = CooldownEnd(*rule, views, views.LastShowTicks);
  return static_cast<float>(std::max(0.0, engine::SecondsBetween(context.scene.clock.Local(), end)));
}

void DefaultAdStrategy::OnAdvertisingWillDisplay(const std::string& page) {
  const AdStrategyData* rule = RuleOf(page);
  if (rule == nullptr) {
    return context.scene.log.Warning(Format("OnAdvertisingWillDisplay page = {0}, 没有找到对应的配置行数据", page));
  }
  if (!rule->Enable || statistics[page].ShowTimesToday >= rule->TheDailyLimit) return;
  context.scene.log.Info(Format("广告策略全局频率计数->{0}", ++globalAdFrequency));
}

void DefaultAdStrategy::OnAdCompleted(const AdSdkData& ad) {
  const int64_t now = context.scene.clock.Local().ticks;
  if (ad.IsInterstitial()) globalLastShowAdTicks = now;
  AdStatisticsData& views = statistics[ad.page];
  views.LastShowTicks = now;
  context.scene.log.Info(Format("观看广告{0}完成-> 观看次数+1 ->{1}", ad.page, ++views.ShowTimesToday));
  globalAdFrequency = 0;
  Save(ad.page);
}

const AdStrategyData* DefaultAdStrategy::RuleOf(const std::string& page) const {
  const auto found = rules.find(page);
  return found == rules.end() ? nullptr : &found->second;
}

bool DefaultAdStrategy::IsOpen(const std::string& page, const AdStrategyData& rule) {
  const std::optional<std::string> reason = WhyClosed(page, rule, statistics[page], playerLevel);
  if (reason) context.scene.log.Info(*reason);
  return !reason;
}

bool DefaultAdStrategy::AllowWithoutRule(const std::string& page) const {
  context.scene.log.Info(Format("没找到{0}广告策略，默认不控制", page));
  return true;
}

// Moves a date that lies in the future, since the device's clock was set back, to now. Otherwise the placement would
// stay closed until then.
const AdStatisticsData& DefaultAdStrategy::CorrectDate(const std::string& page) {
  AdStatisticsData& views = statistics[page];
  if (const int64_t now = context.scene.clock.Local().ticks; views.LastShowTicks > now) {
    views.LastShowTicks = now;
    Save(page);
  }
  return views;
}

void DefaultAdStrategy::Save(const std::string& page) { context.store.SaveObjectData(KeyOf(page), statistics[page]); }

}  // namespace game
