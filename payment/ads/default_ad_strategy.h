#pragma once

#include <map>
#include <span>
#include <string>

#include "frame/context.h"
#include "payment/ads/ad_rules.h"
#include "payment/ads/bridge/ad_sdk_data.h"

namespace game {

namespace AdStartegy {
struct Local;
}

// The rules of all placements and what has been watched at each. A placement without a rule is never limited.
class DefaultAdStrategy {
 public:
  static constexpr int MaxAdFrequency = 99'999'999;

  explicit DefaultAdStrategy(Context& context) : context(context) {}

  // Replaces all rules.
  void LoadRules(std::span<const AdStartegy::Local> rows);
  // Replaces them by those of a JSON list of rows. The rules stay if the list is empty or can't be read.
  void LoadRemoteRules(const std::string& json);
  // Call it at a start and when a day begins. If the day is new, its views count from zero.
  void BeginDay();
  void SetLevel(int level) { playerLevel = level; }

  bool HasVideo(const std::string& page);
  bool HasInterstitial(const std::string& page);
  float GetAdvertisingLeftSeconds(const std::string& page);

  void OnAdvertisingWillDisplay(const std::string& page);
  void OnAdCompleted(const AdSdkData& ad);

 private:
  const AdStrategyData* RuleOf(const std::string& page) const;
  // Logs why not.
  bool IsOpen(const std::string& page, const AdStrategyData& rule);
  bool AllowWithoutRule(const std::string& page) const;
  const AdStatisticsData& CorrectDate(const std::string& page);
  void Save(const std::string& page);

  Context& context;
  int playerLevel = 0;
  int globalAdFrequency = MaxAdFrequency;  // occasions for an interstitial since any advertisement
  int64_t globalLastShowAdTicks = 0;       // of the last interstitial
  std::map<std::string, AdStrategyData> rules;
  std::map<std::string, AdStatisticsData> statistics;
};

}  // namespace game
