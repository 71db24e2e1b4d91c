#pragma once

#include <string>

#include "engine/core/ref.h"
#include "frame/context.h"
#include "payment/ads/bridge/ad_sdk.h"

namespace game {

// The interface to the mediation, below all rules. Features use `AdvertisingServices` instead.
class Advertising {
 public:
  explicit Advertising(Context& context) : context(context) {}

  // A second call drops the first one's listeners.
  void Initialize();

  // Before `Initialize` these only log.
  bool HasVideo(const std::string& page) const { return IsInitialized() && adSdk->HasVideo(page); }
  bool HasInterstitial(const std::string& page) const { return IsInitialized() && adSdk->HasInterstitial(page); }
  void ShowVideo(const std::string& page) const;
  void ShowInterstitial(const std::string& page) const;

  // Raises the events. Empty before `Initialize`. A restart in place leaves it and its listeners alone.
  engine::Ref<DidorEzir::Adsdk::AdSdk> adSdk;

 private:
  bool IsInitialized() const;

  Context& context;
};

}  // namespace game
