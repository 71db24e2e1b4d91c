#pragma once

#include <functional>
#include <string>
#include <vector>

#include "payment/ads/bridge/advertising.h"
#include "tests/support/test_app.h"

namespace tests {

// A mediation whose advertisements end when the test says so. Make it before the game starts.
class HandPlayedAds {
 public:
  enum class Rules { None, OfTheTable };

  explicit HandPlayedAds(TestApp& game, Rules rules = Rules::None) : game(game) {
    if (rules == Rules::None) game.WriteAsset("tables/AdStartegy_Local.tsv", "page\n");
    game.platform.SetAgent(standins::AdMediation::kAgent, [this](auto method, auto) { return Call(method); });
  }
  HandPlayedAds(const HandPlayedAds&) = delete;

  void Report(const char* type, int eventType, const char* network = "test", double score = 0) const {
    const game::AdSdkData ad{.name = network, .type = type, .score = score, .eventType = eventType};
    game.platform.answered.Raise("AdSdk", "OnAdEvent", engine::ToJson(ad));
  }

  bool ready = false, interstitialsReady = false;
  std::vector<std::string> shown;        // the placements
  std::function<void()> finish, cancel;  // They close the last advertisement, with and without its reward.

 private:
  engine::Platform::Value Call(std::string_view method) {
    using namespace game::DidorEzir::Adsdk::AdSdkEventType;
    if (method == "IsRewardedAdReady") return ready;
    if (method == "IsInterstitialAdReady") return interstitialsReady;

    const bool video = method == "ShowRewardedAd";
    const char* type = video ? "video" : "interstitial";
    shown.push_back(game.Get<game::Advertising>().adSdk->globalPage);
    cancel = [this, type] { Report(type, ON_AD_CLOSED); };
    finish = [this, type, video] {
      if (video) Report(type, ON_VIDEO_REWARDED);
      Report(type, ON_AD_CLOSED);
    };
    return {};
  }

  TestApp& game;
};

}  // namespace tests
