#pragma once

#include <string>

#include "engine/core/event.h"

namespace game::DidorEzir::Adsdk {

namespace AdSdkEventType {
inline constexpr int ON_AD_LOAD_SUCCEEDED = 1;
inline constexpr int ON_AD_NO_FOUND = 2;
inline constexpr int ON_AD_ERROR = 3;
inline constexpr int ON_AD_CLICKED = 4;
inline constexpr int ON_VIDEO_REWARDED = 5;
inline constexpr int ON_AD_CLOSED = 6;
inline constexpr int ON_AD_SHOW = 7;
inline constexpr int ON_AD_REVENUE_PAID = 8;
}  // namespace AdSdkEventType

namespace AdSdkType {
inline constexpr const char* INTERSTITIAL = "interstitial";
inline constexpr const char* VIDEO = "video";
}  // namespace AdSdkType

// What the mediation says about one advertisement.
struct AdSdkData {
  static AdSdkData CreateVideoRewardData(std::string page) {
    return {.type = AdSdkType::VIDEO, .page = std::move(page), .eventType = AdSdkEventType::ON_VIDEO_REWARDED};
  }

  bool IsInterstitial() const { return type == AdSdkType::INTERSTITIAL; }
  bool IsVideo() const { return type == AdSdkType::VIDEO; }

  std::string adId;
  std::string name;  // of the network that served it
  std::string type;
  std::string page;  // the placement
  double score = 0;  // what this one showing earns
  int eventType = 0;

  void Fields(auto& f) {
    f("adId", adId);
    f("name", name);
    f("type", type);
    f("page", page);
    f("score", score);
    f("eventType", eventType);
  }
};

using AdSdkEvent = engine::Event<const AdSdkData&>;

}  // namespace game::DidorEzir::Adsdk

namespace game {
using DidorEzir::Adsdk::AdSdkData;
}
