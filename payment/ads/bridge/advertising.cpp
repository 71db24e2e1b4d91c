#include "payment/ads/bridge/advertising.h"

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "frame/context_link.h"
#include "payment/ads/bridge/android_max_ad_sdk.h"

namespace game {

void Advertising::Initialize() {
  using namespace DidorEzir::Adsdk;
  if (adSdk) adSdk->object.Destroy();
  adSdk = context.scene.root.Need(kStartObject).Add("AdSdk").Add<AdSdk>();
  adSdk->SetAdSdk(std::make_unique<AndroidMAXAdSdk>(context.scene.devices.platform));
  adSdk->Initialize();
}

void Advertising::ShowVideo(const std::string& page) const {
  if (IsInitialized()) adSdk->ShowVideo(page);
}

void Advertising::ShowInterstitial(const std::string& page) const {
  if (IsInitialized()) adSdk->ShowInterstitial(page);
}

bool Advertising::IsInitialized() const {
  if (!adSdk) context.scene.log.Warning("Advertising模块未初始化，请先调用初始化函数");
  return static_cast<bool>(adSdk);
}

}  // namespace game
