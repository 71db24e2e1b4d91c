#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "payment/ads/bridge/ad_sdk_data.h"

namespace game::DidorEzir::Adsdk {

// The values in a run without the native part.
class AdSdkSettings : public engine::Component {
 public:
  struct OnlineParam {
    std::string Key, Value;
    void Fields(auto& f) { f("Key", Key), f("Value", Value); }
  };

  using Component::Component;
  void Fields(auto& f) {
    f("hasVideoInEditor", HasVideoInEditor), f("hasInterstitialInEditor", HasInterstitialInEditor);
    f("adSdkData", adSdkData), f("useSDK", UseSdk);
    f("briscoSdkPackageNameInAndroid", BriscoSdkPackageNameInAndroid), f("onlineParamsInEditor", onlineParamsInEditor);
  }
  // Throws if a parameter is listed twice.
  void Start() override;

  // Returns the first one in the scene, or makes one.
  static AdSdkSettings& Default(engine::Scene& scene);

  // Empty if there is none.
  std::string GetOnlineParamInEditor(std::string_view key) const;

  bool HasVideoInEditor = false, HasInterstitialInEditor = false;
  AdSdkData adSdkData;  // gives its network and score to made-up records
  bool UseSdk = false;
  std::string BriscoSdkPackageNameInAndroid = "rad.uderover.ide.ZIVUdude";
  std::vector<OnlineParam> onlineParamsInEditor;

 private:
  std::map<std::string, std::string, std::less<>> onlineParamsMap;
};

}  // namespace game::DidorEzir::Adsdk
