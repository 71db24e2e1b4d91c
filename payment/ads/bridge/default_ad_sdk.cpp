#include "payment/ads/bridge/default_ad_sdk.h"

#include "payment/ads/bridge/ad_sdk_settings.h"

namespace game::DidorEzir::Adsdk {

const AdSdkData& DefaultAdSdk::AdDataTemplate() const { return AdSdkSettings::Default(adSdk.scene).adSdkData; }

void DefaultAdSdk::ShowInterstitial(const std::string& page) {
  const AdSdkData& pattern = AdDataTemplate();
  AdSdkData data{.name = pattern.name, .type = AdSdkType::INTERSTITIAL, .page = page, .score = pattern.score};
  for (const int eventType : {AdSdkEventType::ON_AD_SHOW, AdSdkEventType::ON_AD_CLOSED}) {
    data.eventType = eventType;
    adSdk.OnAdEvent(data);
  }
}

}  // namespace game::DidorEzir::Adsdk
