#include "payment/ads/bridge/ad_sdk_settings.h"

#include <stdexcept>

#include "engine/core/object.h"
#include "engine/core/scene.h"

namespace game::DidorEzir::Adsdk {

void AdSdkSettings::Start() {
  for (const auto& [key, value] : onlineParamsInEditor) {
    if (!onlineParamsMap.emplace(key, value).second)
      throw std::runtime_error("the parameter " + key + " is listed twice");
  }
}

AdSdkSettings& AdSdkSettings::Default(engine::Scene& scene) {
  const std::vector<AdSdkSettings*> placed = scene.root.All<AdSdkSettings>();
  return placed.empty() ? scene.root.Add("CommonSdk").Add<AdSdkSettings>() : *placed.front();
}

std::string AdSdkSettings::GetOnlineParamInEditor(std::string_view key) const {
  const auto found = onlineParamsMap.find(key);
  return found == onlineParamsMap.end() ? "" : found->second;
}

}  // namespace game::DidorEzir::Adsdk
