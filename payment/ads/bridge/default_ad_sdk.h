#pragma once

#include "payment/ads/bridge/ad_sdk.h"

namespace game::DidorEzir::Adsdk {

// For a build without a mediation: nothing is ever ready, and an interstitial that is shown anyway is over at once.
class DefaultAdSdk : public IAdSdk {
 public:
  explicit DefaultAdSdk(AdSdk& adSdk) : adSdk(adSdk) {}

  bool HasVideo(const std::string&) override { return false; }
  void ShowVideo(const std::string&) override {}
  bool HasInterstitial(const std::string&) override { return false; }
  void ShowInterstitial(const std::string& page) override;

 private:
  const AdSdkData& AdDataTemplate() const;

  AdSdk& adSdk;
};

}  // namespace game::DidorEzir::Adsdk
