#pragma once

#include "engine/system/platform.h"
#include "payment/ads/bridge/ad_sdk.h"

namespace game::DidorEzir::Adsdk {

// The native mediation. None of its calls takes the placement.
class AndroidMAXAdSdk : public IAdSdk {
 public:
  static constexpr const char* SdkAgentPackageName = "com.tavrin.maxsdk.MAXSdkAgent";

  explicit AndroidMAXAdSdk(engine::Platform& platform) : platform(platform) {}

  bool HasVideo(const std::string&) override { return engine::Platform::IsTrue(Call("IsRewardedAdReady")); }
  void ShowVideo(const std::string&) override { Call("ShowRewardedAd"); }
  bool HasInterstitial(const std::string&) override { return engine::Platform::IsTrue(Call("IsInterstitialAdReady")); }
  void ShowInterstitial(const std::string&) override { Call("ShowInterstitialAd"); }
  void showMediationDebugger() { Call("showMediationDebugger"); }

 private:
  engine::Platform::Value Call(const char* method) { return platform.Call(SdkAgentPackageName, method); }

  engine::Platform& platform;
};

namespace MAXSdk {
// The mediation's own screen for developers.
inline void ShowMediationDebugger(engine::Platform& platform) { AndroidMAXAdSdk(platform).showMediationDebugger(); }
}  // namespace MAXSdk

}  // namespace game::DidorEzir::Adsdk
