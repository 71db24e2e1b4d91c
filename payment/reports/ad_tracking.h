#pragma once

#include <string_view>
#include <vector>

#include "analytics/trackers/google_tachi_event_tracker.h"
#include "payment/ads/bridge/ad_sdk_data.h"

namespace game {

struct Context;

// Counts and reports the advertisements that are shown, and what they earn.
class AdTracking {
 public:
  // Listens to the mediation's bridge for as long as it lives.
  explicit AdTracking(Context& context);

 private:
  void OnAdShow(const AdSdkData& ad);
  void CountView(std::string_view record, const AdSdkData& ad);
  void SaveVideosOnServer();
  void TrackShowAdvertising(const AdSdkData& ad);
  void TrackShowAdvertising(std::string_view record);
  void OnAdClosed(const AdSdkData& ad);
  void OnAdClicked(const AdSdkData& ad);
  void OnAdRevenuePaid(const AdSdkData& ad);

  Context& context;
  GoogleTachiEventTracker googleTachiEventTracker;
  std::vector<engine::Hold> listeners;
};

}  // namespace game
