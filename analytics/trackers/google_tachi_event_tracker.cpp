#include "analytics/trackers/google_tachi_event_tracker.h"

#include <cmath>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/record.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "engine/system/preferences.h"

namespace game {
namespace {

using engine::Format;

constexpr GoogleTachiEventTracker::TrackData kThresholds[] = {
    {"Total_Ads_Revenue_001", 0.01}, {"Total_Ads_Revenue_002", 0.02}, {"Total_Ads_Revenue_0025", 0.025},
    {"Total_Ads_Revenue_003", 0.03}, {"Total_Ads_Revenue_005", 0.05}, {"Total_Ads_Revenue_010", 0.1},
    {"Total_Ads_Revenue_050", 0.5},  {"Total_Ads_Revenue_100", 1.0},
};

// A range of revenue per thousand impressions. A value on a limit belongs to the band below it.
struct Band {
  double above;
  int decimals;
  double halfBucket;
};
constexpr Band kBands[] = {{1, 0, 0.5}, {0.1, 1, 0.05}, {0.01, 2, 0.005}};
constexpr double kImpressions = 1000, kHighest = 100, kLowest = 0.005;

}  // namespace

void GoogleTachiEventTracker::OnAdDisplay(double adRevenue) {
  const double value = GetAddValue(adRevenue);
  scene.log.Info(Format("GoogleTachi打点累计值 -> {0}", value));
  for (const TrackData& entry : kThresholds) {
    float before = GetAdRevenueSum(entry.AdEventName);
    // What is left over stays below the threshold, or reaches it by rounding.
    if (!(before >= 0 && before <= static_cast<float>(entry.AdRevenueThreshold))) {
      scene.log.Error(Format("{0} can't have reached {1}, and starts again", entry.AdEventName, before));
      before = 0;
    }
    scene.log.Info(Format("GoogleTachi{0}打点前累计 -> {1}", entry.AdEventName, before));
    double sum = value + before;
    for (; entry.AdRevenueThreshold <= sum; sum -= entry.AdRevenueThreshold)
      TrackEvent(entry, entry.AdRevenueThreshold);
    scene.log.Info(Format("GoogleTachi{0}打点后累计 -> {1}", entry.AdEventName, sum));
    SetAdRevenueSum(entry.AdEventName, static_cast<float>(sum));
  }
}

double GoogleTachiEventTracker::GetAddValue(double value) {
  const double perThousand = value * kImpressions;
  if (perThousand > kHighest) return kHighest / kImpressions;
  for (const auto [above, decimals, halfBucket] : kBands) {
    if (perThousand > above) return (TruncateToNDecimalPlaces(perThousand, decimals) + halfBucket) / kImpressions;
  }
  return kLowest / kImpressions;
}

double GoogleTachiEventTracker::TruncateToNDecimalPlaces(double value, int n) {
  const double factor = std::pow(10, n);
  return std::trunc(value * factor) / factor;
}

float GoogleTachiEventTracker::GetAdRevenueSum(std::string_view name) const {
  return engine::Parse<float>(scene.devices.preferences.Get(GetName(name)).value_or("")).value_or(0);
}

// Saves the sum as JSON, because that keeps every digit.
void GoogleTachiEventTracker::SetAdRevenueSum(std::string_view name, float value) {
  scene.devices.preferences.Set(GetName(name), engine::ToJson(value));
}

void GoogleTachiEventTracker::TrackEvent(const TrackData& trackData, double value) {
  const std::string name = trackData.AdEventName;
  scene.devices.platform.Call("RevenueEvents", "logEvent", {name, std::string("USD"), engine::ToText(value)});
  scene.log.Info("GoogleTachi点位 -> " + name);
}

}  // namespace game
