#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "payment/ads/bridge/ad_sdk_data.h"

namespace game::DidorEzir::Adsdk {

// The back end that shows the advertisements.
class IAdSdk {
 public:
  virtual ~IAdSdk() = default;
  virtual bool HasVideo(const std::string& page) = 0;
  virtual void ShowVideo(const std::string& page) = 0;
  virtual bool HasInterstitial(const std::string& page) = 0;
  virtual void ShowInterstitial(const std::string& page) = 0;
};

class IAdSdkListener {
 public:
  virtual void OnSdkInitSuccess() = 0;
  virtual void OnAdEvent(std::optional<AdSdkData> data) = 0;

 protected:
  ~IAdSdkListener() = default;
};

// Sorts the mediation's reports into six events, and adds the placement, which the mediation is never told.
class AdSdk : public engine::Component, public IAdSdkListener {
 public:
  using Component::Component;

  void SetAdSdk(std::unique_ptr<IAdSdk> bridge) { adSdk = std::move(bridge); }
  // Starts to listen to the native part.
  void Initialize();

  bool HasVideo(const std::string& page) { return adSdk->HasVideo(page); }
  bool HasInterstitial(const std::string& page) { return adSdk->HasInterstitial(page); }
  void ShowVideo(const std::string& page);
  void ShowInterstitial(const std::string& page);

  void OnSdkInitSuccess() override;
  void OnAdEvent(std::optional<AdSdkData> data) override;

  AdSdkEvent OnAdClicked, OnVideoRewarded, OnAdClosed, OnAdShow, OnAdLoadSucceeded, OnAdRevenuePaid;
  std::string globalPage;  // the placement of the last command to show

 private:
  std::unique_ptr<IAdSdk> adSdk;
};

// Takes the native calls that are addressed to its object.
class AdSdkListener : public engine::Component, public IAdSdkListener {
 public:
  AdSdkListener(engine::Object& object, IAdSdkListener& receiver) : Component(object), SdkListener(receiver) {}
  void Create() override;

  void OnSdkInitSuccess() override { SdkListener.OnSdkInitSuccess(); }
  void OnAdEvent(std::optional<AdSdkData> data) override;

 private:
  void ReadAdEvent(std::string_view json);

  IAdSdkListener& SdkListener;
};

}  // namespace game::DidorEzir::Adsdk
