#pragma once

#include <functional>
#include <string>

#include "frame/context.h"

namespace game {

// What the advertising network says about one advertisement.
struct AdSdkData {};

// Videos and full-screen advertisements, by placement. None is ready yet.
class AdvertisingServices {
 public:
  explicit AdvertisingServices(Context& context) : context(context) {}
  virtual ~AdvertisingServices() = default;

  virtual void Init() {}

  virtual bool HasVideo(const std::string& /*placement*/) { return false; }
  // `action` runs after a video that was watched to its reward; `failure`, which may be empty, if there is none.
  virtual void ShowVideo(const std::string& /*placement*/, std::function<void(const AdSdkData&)> /*action*/,
                         std::function<void()> failure) {
    if (failure) failure();
  }

  // Counts a chance to show a full-screen advertisement.
  virtual void OnAdvertisingWillDisplay(const std::string& /*page*/) {}
  virtual bool HasInterstitial(const std::string& /*page*/) { return false; }
  virtual void ShowInterstitial(const std::string& /*page*/) {}

  virtual bool IsCampaignPayUser() { return false; }

  std::string Campaign;  // The campaign that brought this install.
  int playerLevel = 0;   // The newest level, for the placements' rules.

 protected:
  Context& context;
};

}  // namespace game
