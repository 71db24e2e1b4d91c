#include "payment/ads/advertising_services.h"

#include "analytics/game_track_data.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/sheets/advertising.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/messages/message_center.h"
#include "frame/native/sdk_utils.h"
#include "payment/ads/bridge/advertising.h"
#include "payment/ads/fail_ui_form.h"

namespace game {
namespace {

constexpr int kLastSparedLevel = 59;
constexpr double kSecondsToAppear = 5;

}  // namespace

void AdvertisingServices::Init() {
  context.Get<Advertising>().Initialize();
  ListenToBridge();
  BuildStrategy();
}

void AdvertisingServices::FollowDays() {
  days = context.messages.AddMsgListener(ProConst::MESSAGE_DAY_CHANGED, [this] { strategy.BeginDay(); });
}

void AdvertisingServices::ListenToBridge() {
  auto& bridge = *context.Get<Advertising>().adSdk;
  listeners.push_back(bridge.OnVideoRewarded.On([this](const AdSdkData& ad) { OnVideoRewarded(ad); }));
  listeners.push_back(bridge.OnAdClosed.On([this](const AdSdkData& ad) { OnAdClosed(ad); }));
  listeners.push_back(bridge.OnAdShow.On([this](const AdSdkData&) { context.scene.log.Info("广告展示事件"); }));
  listeners.push_back(bridge.OnAdLoadSucceeded.On([this](const AdSdkData& ad) { OnAdLoadSucceeded(ad); }));
}

void AdvertisingServices::BuildStrategy() {
  const auto* common = context.tables.Get<AdStartegy::Common>("1");
  const std::string parameter = common ? common->OnlineParametersKey : "";
  context.scene.log.Info("广告云控在线参数字段名 -> " + parameter);
  strategy.LoadRules(context.tables.GetList<AdStartegy::Local>());
  strategy.BeginDay();

  SdkUtils& device = context.Get<SdkUtils>();
  if (device.IsInitialized) return ApplyRemoteRules(parameter);
  listeners.push_back(device.OnInitialized.On([this, parameter] { ApplyRemoteRules(parameter); }));
}

void AdvertisingServices::ApplyRemoteRules(const std::string& parameter) {
  const std::optional<std::string> json = context.Get<SdkUtils>().GetOnlineParameters(parameter);
  if (!json) return context.scene.log.Info("更新广告关控失败。json->null");
  strategy.LoadRemoteRules(*json);
}

bool AdvertisingServices::HasVideo(const std::string& page) {
  return context.Get<Advertising>().HasVideo(page) && strategy.HasVideo(page);
}

void AdvertisingServices::ShowVideo(const std::string& page, std::function<void(const AdSdkData&)> action,
                                    std::function<void()> fail) {
  const bool ready = HasVideo(page);
  if (!ready && IsVideoOnItsWay()) return;
  if (ready) {
    pendingReward = std::move(action);
    videoAskedAt = context.scene.clock.Real();
    videoAskedOn = context.ui.CurrentShowUIFormsTopName();
    context.Get<Advertising>().ShowVideo(page);
  } else if (auto* notice = context.ui.ShowUIForms<FailUIForm>()) {
    notice->ADFail(std::move(fail));
  } else if (fail) {
    fail();
  }
}

bool AdvertisingServices::IsVideoOnItsWay() const {
  return videoAskedAt && context.scene.clock.Real() < *videoAskedAt + kSecondsToAppear &&
         context.ui.CurrentShowUIFormsTopName() == videoAskedOn;
}

bool AdvertisingServices::HasInterstitial(const std::string& page) {
  return context.Get<Advertising>().HasInterstitial(page) && strategy.HasInterstitial(page) && !IsPayRemoveADUser() &&
         HasCampaignPayUserInterstitial();
}

void AdvertisingServices::ShowInterstitial(const std::string& page) {
  if (IsPayRemoveADUser()) return context.scene.log.Info("跳过插屏");
  context.Get<Advertising>().ShowInterstitial(page);
  context.scene.log.Info("显示插屏");
}

bool AdvertisingServices::IsPayRemoveADUser() const { return context.inventory.GetData(GameDataEnum::REMOVEADS) == 1; }

bool AdvertisingServices::HasCampaignPayUserInterstitial() const {
  if (!IsCampaignPayUser()) return true;
  return context.Get<GameTrackData>().PayTimes.Get() < 1 &&
         context.Get<AllLevelData>().CurrentMaxLevel() > kLastSparedLevel;
}

void AdvertisingServices::OnVideoRewarded(const AdSdkData& ad) {
  videoAskedAt.reset();
  if (const auto reward = std::exchange(pendingReward, nullptr)) reward(ad);
  strategy.OnAdCompleted(ad);
}

// Keeps `pendingReward`, since some networks report the reward after the close.
void AdvertisingServices::OnAdClosed(const AdSdkData& ad) {
  context.scene.log.Info("广告关闭事件");
  if (ad.IsInterstitial()) strategy.OnAdCompleted(ad);
  if (ad.IsVideo()) videoAskedAt.reset();
  if (ad.IsVideo() && pendingReward) videoCancelled.Raise();
}

void AdvertisingServices::OnAdLoadSucceeded(const AdSdkData& ad) {
  context.scene.log.Info("广告加载成功（缓存成功）   点位 = " + ad.page);
  if (ad.IsVideo()) context.messages.SendMessage(ProConst::AD_LOAD_SUCCEEDED, ad.page);
}

}  // namespace game
