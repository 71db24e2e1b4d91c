#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "payment/ads/bridge/ad_sdk_data.h"
#include "payment/ads/default_ad_strategy.h"

namespace game {

// Rewarded videos and full-screen advertisements, by placement and under the game's rules.
class AdvertisingServices {
 public:
  explicit AdvertisingServices(Context& context) : context(context) {}

  // Call it once per run.
  void Init();
  // Makes each day's views count from zero. Call it again after each restart.
  void FollowDays();

  bool HasVideo(const std::string& page);
  // `action` runs when a video has been watched to its reward, unless another video was asked for since. If none may be
  // shown, a notice says so and runs `fail`, which may be empty, as it closes. A cancelled video runs neither, nor does
  // a second tap on the button while the video is on its way.
  void ShowVideo(const std::string& page, std::function<void(const AdSdkData&)> action, std::function<void()> fail);
  // Whether a video has been asked for, and has neither paid its reward nor left the screen. A video that fails may
  // report neither, so this is true only on the form that asked for it, and only for a few seconds.
  bool IsVideoOnItsWay() const;
  // The time until the placement's cool-down is over.
  float GetAdvertisingLeftSeconds(const std::string& page) { return strategy.GetAdvertisingLeftSeconds(page); }

  // At each occasion for an interstitial these three are called in turn; the last doesn't look at the rules again.
  void OnAdvertisingWillDisplay(const std::string& page) { strategy.OnAdvertisingWillDisplay(page); }
  bool HasInterstitial(const std::string& page);
  void ShowInterstitial(const std::string& page);

  bool IsPayRemoveADUser() const;
  bool IsCampaignPayUser() const { return IsPayCampaign(Campaign); }
  // Players from a campaign for payers see no interstitials up to a high level, and none at all once they have paid.
  bool HasCampaignPayUserInterstitial() const;
  // Sets the player's newest level, which decides which placements are open.
  void SetLevel(int level) { strategy.SetLevel(level); }

  std::string Campaign;  // the one that led to this installation
  // Raised when a video has left the screen and its reward was not paid. Whoever waits for it should let the player go
  // on.
  engine::Event<> videoCancelled;

 private:
  void ListenToBridge();
  void BuildStrategy();
  void ApplyRemoteRules(const std::string& parameter);
  void OnVideoRewarded(const AdSdkData& ad);
  void OnAdClosed(const AdSdkData& ad);
  void OnAdLoadSucceeded(const AdSdkData& ad);

  Context& context;
  DefaultAdStrategy strategy{context};
  std::function<void(const AdSdkData&)> pendingReward;
  Subscription days;
  std::optional<double> videoAskedAt;  // in seconds since the start
  std::string videoAskedOn;            // the form
  std::vector<engine::Hold> listeners;
};

}  // namespace game
