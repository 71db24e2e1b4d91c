#include "payment/ads/bridge/ad_sdk.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/record.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"

namespace game::DidorEzir::Adsdk {
namespace {

using namespace AdSdkEventType;

struct Published {
  int eventType;
  const char* logLine;
  AdSdkEvent AdSdk::*event;
};

constexpr Published kPublished[] = {
    {ON_AD_LOAD_SUCCEEDED, "Tavrin EVENT_ON_LOAD_SUCCEEDED, {0}", &AdSdk::OnAdLoadSucceeded},
    {ON_AD_CLICKED, "Tavrin EVENT_ON_AD_CLICKED, {0}", &AdSdk::OnAdClicked},
    {ON_VIDEO_REWARDED, "Tavrin EVENT_ON_REWARDED, {0}", &AdSdk::OnVideoRewarded},
    {ON_AD_CLOSED, "Tavrin EVENT_ON_AD_CLOSED, {0}", &AdSdk::OnAdClosed},
    {ON_AD_SHOW, "Tavrin EVENT_ON_AD_SHOW, {0}", &AdSdk::OnAdShow},
    {ON_AD_REVENUE_PAID, "Tavrin ON_AD_REVENUE_PAID, {0}", &AdSdk::OnAdRevenuePaid},
};

}  // namespace

void AdSdk::Initialize() { object.Add<AdSdkListener>(*this); }

void AdSdk::ShowVideo(const std::string& page) {
  globalPage = page;
  adSdk->ShowVideo(page);
}

void AdSdk::ShowInterstitial(const std::string& page) {
  globalPage = page;
  adSdk->ShowInterstitial(page);
}

void AdSdk::OnSdkInitSuccess() { scene.log.Info("briscosdk初始化成功哦！"); }

void AdSdk::OnAdEvent(std::optional<AdSdkData> data) {
  if (!data) return scene.log.Info("广告事件回调AdData为null");
  if (data->page.empty() && (data->IsVideo() || data->IsInterstitial())) {
    data->page = globalPage;
    scene.log.Info("sdk返回page为空字符，现在启用GlobalPage:" + globalPage);
  }
  for (const auto& [eventType, logLine, event] : kPublished) {
    if (eventType != data->eventType) continue;
    scene.log.Info(engine::Format(logLine, engine::ToJson(*data)));
    (this->*event).Raise(*data);
  }
}

void AdSdkListener::Create() {
  Keep(scene.devices.platform.answered.On([this](auto target, std::string_view method, std::string_view text) {
    if (target != object.Name()) return;
    if (method == "OnAdEvent") ReadAdEvent(text);
    if (method == "OnSdkInitSuccess") OnSdkInitSuccess();
  }));
}

void AdSdkListener::ReadAdEvent(std::string_view json) {
  if (engine::Trim(json).empty()) return;
  std::optional<AdSdkData> data;
  try {
    data = engine::FromJson<std::optional<AdSdkData>>(json);
  } catch (const engine::JsonError& error) {
    return scene.log.Error(std::string("json转换AdData失败，") + error.what());
  }
  OnAdEvent(std::move(data));
}

void AdSdkListener::OnAdEvent(std::optional<AdSdkData> data) {
  if (data) scene.log.Info(engine::Format("onAdEvent【{0}】【{1}】【{2}】", data->page, data->type, data->eventType));
  SdkListener.OnAdEvent(std::move(data));
}

}  // namespace game::DidorEzir::Adsdk
