#include "payment/reports/ad_tracking.h"

#include "account/identity/server_service.h"
#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/tracker_extension.h"
#include "data/temporary_data.h"
#include "engine/core/letter_case.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/constants/analytics_names.h"
#include "payment/ads/bridge/advertising.h"

namespace game {
namespace {

using namespace ProConst;

constexpr int kEarlyRevenueHours = 96;

}  // namespace

AdTracking::AdTracking(Context& context) : context(context), googleTachiEventTracker(context.scene) {
  auto& bridge = *context.Get<Advertising>().adSdk;
  listeners.push_back(bridge.OnAdShow.On([this](const AdSdkData& ad) { OnAdShow(ad); }));
  listeners.push_back(bridge.OnAdClosed.On([this](const AdSdkData& ad) { OnAdClosed(ad); }));
  listeners.push_back(bridge.OnAdClicked.On([this](const AdSdkData& ad) { OnAdClicked(ad); }));
  listeners.push_back(bridge.OnAdRevenuePaid.On([this](const AdSdkData& ad) { OnAdRevenuePaid(ad); }));
}

void AdTracking::OnAdShow(const AdSdkData& ad) {
  auto saving = context.store.Transaction();
  context.Get<GameTrackData>().WatchAdvertisingValueSum.Add(ad.score);
  CountView(GameTrackData::kAllNetworks, ad);
  if (const std::string network = engine::ToLower(ad.name); network != GameTrackData::kAllNetworks)
    CountView(network, ad);
  if (ad.IsInterstitial()) LevelReport(context).Add(context.temporary.InLevel, ad.page).Send(TRACK_AD_CLICK_BUTTON);
  if (ad.IsVideo()) SaveVideosOnServer();

  TrackShowAdvertising(ad);
  LevelReport(context).NewestLevel().Add(ad.page).Send(TRACK_AD_START);
  googleTachiEventTracker.OnAdDisplay(ad.score);
  saving.Commit();
}

void AdTracking::CountView(std::string_view record, const AdSdkData& ad) {
  GameTrackData& counters = context.Get<GameTrackData>();
  std::optional<AdTrackData> views = counters.GetAdTrackData(record);
  if (!views) return;
  if (ad.IsInterstitial()) {
    ++views->ShowInterstitialTimes;
    ++views->ShowInterstitialTimesDaily;
  }
  if (ad.IsVideo()) {
    ++views->ShowVideoTimes;
    ++views->ShowVideoTimesDaily;
  }
  counters.SaveAdTrackData(record, *views);
}

void AdTracking::SaveVideosOnServer() {
  const AdTrackData views = *context.Get<GameTrackData>().GetAdTrackData(GameTrackData::kAllNetworks);
  UserData fields;
  engine::WriteJson(*fields["sumWatchAd"], views.ShowVideoTimes);
  engine::WriteJson(*fields["lastWatchAdTime"], TrackerExtension::TimeStamp(context));
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/false, /*SaveObjectData=*/true, nullptr);
}

void AdTracking::TrackShowAdvertising(const AdSdkData& ad) {
  const double earned = context.Get<GameTrackData>().WatchAdvertisingValueSum.Get();
  LevelReport(context).Add(earned).Send(TRACK_WATCH_ADVERTISING_VALUE_SUM);
  TrackShowAdvertising(GameTrackData::kAllNetworks);
  TrackShowAdvertising(ad.name);  // A network is counted in any letter case, but reported only in the table's.

  const float perThousand = static_cast<float>(ad.score) * 1000;
  try {
    context.scene.log.Info(engine::Format("ecpm->{0}", perThousand));
    LevelReport(context).Add(perThousand).Send("ecpm_once_value");
  } catch (const std::exception&) {
    context.scene.log.Error("emcp打点失败");
  }
}

void AdTracking::TrackShowAdvertising(std::string_view record) {
  const GameTrackData& counters = context.Get<GameTrackData>();
  const std::optional<AdTrackData> views = counters.GetAdTrackData(record);
  if (!views) return;
  const AdTrackEventName& events = *GameTrackData::GetAdTrackEventName(record);
  const auto send = [this](const char* event, int count) { LevelReport(context).Add(count).Send(event); };

  const int all = views->ShowVideoTimes + views->ShowInterstitialTimes;
  send(events.ShowAdvertising, all);
  send(events.ShowVideo, views->ShowVideoTimes);
  send(events.ShowAdvertisingDaily, views->ShowVideoTimesDaily + views->ShowInterstitialTimesDaily);
  send(events.ShowVideoDaily, views->ShowVideoTimesDaily);
  if (!counters.InstallWithin24Hours()) return;
  send(events.ShowAdvertising24Hours, all);
  send(events.ShowVideo24Hours, views->ShowVideoTimes);
}

void AdTracking::OnAdClosed(const AdSdkData& ad) {
  LevelReport(context).NewestLevel().Add(ad.page, std::string(ad.IsInterstitial() ? "True" : "")).Send(TRACK_AD_END);
}

void AdTracking::OnAdClicked(const AdSdkData& ad) {
  LevelReport(context).NewestLevel().Add(ad.page).Send(TRACK_AD_TAP);
}

void AdTracking::OnAdRevenuePaid(const AdSdkData& ad) {
  GameTrackData& counters = context.Get<GameTrackData>();
  counters.AdRevenuePaidAmount.Add(static_cast<float>(ad.score));
  LevelReport(context).NewestLevel().Add(ad.page, ad.score).SendToPublisherOnly("ad_ecpm");
  if (counters.InstallDurationHours() < kEarlyRevenueHours) {
    LevelReport(context).Add(counters.AdRevenuePaidAmount.Get()).Send("d3_ecpm_cumulative");
  }
}

}  // namespace game
