#include "analytics/game_track_data.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/scene.h"

namespace game {
namespace {

struct AdjustEventData {
  int trackToday = 0;
  void Fields(auto& f) { f("trackToday", trackToday); }
};
using SentTokens = engine::OrderedMap<std::string, AdjustEventData>;

constexpr AdTrackEventName kAdRecords[] = {
    {GameTrackData::kAllNetworks, "ad_all", "ad_video", "watch_adall_value_daily", "watch_video_value_daily",
     "watch_adall_value_day", "watch_video_value_day"},
    {"admob", "ad_admob", "ad_admob_video", "admob_watch_adall_value_daily", "admob_watch_video_value_daily",
     "admob_watch_adall_value_day", "admob_watch_video_value_day"},
    {"facebook", "ad_fb", "ad_fb_video", "fb_watch_adall_value_daily", "fb_watch_video_value_daily",
     "fb_watch_adall_value_day", "fb_watch_video_value_day"},
};

std::string AdRecordKey(std::string_view name) { return engine::Format("[AD_TRACK_DATA]-[{0}]", name); }

SentTokens LoadTokens(DataMgr& store) { return store.GetObjectData<SentTokens>(ProConst::DATA_ADJUST_TRACK_FLAG); }

}  // namespace

bool GameTrackData::InstallWithin24Hours() const { return TicksSinceInstall() > 0 && InstallDays() == 0; }

bool GameTrackData::InstallFirstDay() const {
  return FirstLaunchDate.Get() / engine::kTicksPerDay == context.scene.clock.Local().ticks / engine::kTicksPerDay;
}

int GameTrackData::InstallDays() const { return static_cast<int>(TicksSinceInstall() / engine::kTicksPerDay); }

int64_t GameTrackData::TicksSinceInstall() const { return context.scene.clock.Local().ticks - FirstLaunchDate.Get(); }

int GameTrackData::InstallDurationHours() const {
  return static_cast<int>(TicksSinceInstall() / engine::kTicksPerHour);
}

bool GameTrackData::AdjustTrackAble(const std::string& adjustID, int trackFrequency) const {
  if (trackFrequency == kEveryTime) return true;
  const SentTokens tokens = LoadTokens(context.store);
  const AdjustEventData* sent = tokens.Find(adjustID);
  return sent == nullptr || (trackFrequency == kOnceADay && sent->trackToday == 0);
}

void GameTrackData::MarkAdjustTrack(const std::string& adjustID) {
  SentTokens tokens = LoadTokens(context.store);
  tokens[adjustID].trackToday = 1;
  context.store.SaveObjectData(ProConst::DATA_ADJUST_TRACK_FLAG, tokens);
}

const AdTrackEventName* GameTrackData::GetAdTrackEventName(std::string_view name) {
  const AdTrackEventName* found = std::ranges::find(kAdRecords, name, &AdTrackEventName::record);
  return found == std::end(kAdRecords) ? nullptr : found;
}

std::optional<AdTrackData> GameTrackData::GetAdTrackData(std::string_view name) const {
  if (GetAdTrackEventName(name) == nullptr) return std::nullopt;
  return context.store.GetObjectData<AdTrackData>(AdRecordKey(name));
}

void GameTrackData::SaveAdTrackData(std::string_view name, const AdTrackData& data) {
  if (GetAdTrackEventName(name)) context.store.SaveObjectData(AdRecordKey(name), data);
}

void GameTrackData::ResetDailyDatas() {
  auto saving = context.store.Transaction();
  for (SavedValue<int>* counter :
       {&LaunchTimesDaily, &OnlineTimeDaily, &LoseLevelTimesDaily, &PassLevelTimesDaily, &GoldConsumptionSumDaily}) {
    counter->Set(0);
  }
  for (const AdTrackEventName& names : kAdRecords) {
    AdTrackData views = *GetAdTrackData(names.record);
    views.ShowVideoTimesDaily = views.ShowInterstitialTimesDaily = 0;
    SaveAdTrackData(names.record, views);
  }
  SentTokens tokens = LoadTokens(context.store);
  for (auto& [token, sent] : tokens) sent.trackToday = 0;
  context.store.SaveObjectData(ProConst::DATA_ADJUST_TRACK_FLAG, tokens);
  saving.Commit();
}

}  // namespace game
