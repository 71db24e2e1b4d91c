#include "analytics/reporters/start_game_track.h"

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/reporters/inventory_tracking.h"
#include "analytics/tracker.h"
#include "analytics/tracker_extension.h"
#include "data/game_data.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/native/sdk_utils.h"
#include "frame/run_notes.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using namespace ProConst;

constexpr int kShopTab = 0;
constexpr double kMinute = 60, kSecondsUntilSourceIsKnown = 10;

}  // namespace

void StartGameTrack::InitTrack() {
  context.Get<Tracker>().Initialize();
  auto saving = context.store.Transaction();
  AddAppLaunchTimes();
  ReportLaunch();
  saving.Commit();

  // A restart in place ends both timers for the rest of the run.
  AwaitMinute();
  context.time.SetTimeout(kSecondsUntilSourceIsKnown, [this] { TrackerExtension::TrackUserSource(context); });

  const GameTrackData& counters = context.Get<GameTrackData>();
  if (counters.InstallFirstDay()) LevelReport(context).Add(counters.LaunchTimes.Get()).Send("launch_times_reach_day0");
  ReportInstallId();
}

void StartGameTrack::AddAppLaunchTimes() {
  GameTrackData& counters = context.Get<GameTrackData>();
  counters.LaunchTimes.Add(1);
  if (counters.LaunchTimes.Get() == 1) {
    context.store.SaveObjectData(RECORD_VERSION, context.scene.devices.platform.appVersion);
  }
  if (counters.LastLaunchDate.Get() < engine::Midnight(context.scene.clock.Local()).ticks) {
    counters.ResetDailyDatas();
    context.scene.log.Info("清理每日数据");
  }
  counters.LaunchTimesDaily.Add(1);
}

void StartGameTrack::ReportLaunch() {
  GameTrackData& counters = context.Get<GameTrackData>();
  const int64_t now = context.scene.clock.Local().ticks, first = counters.FirstLaunchDate.Get();
  if (first == 0) {
    counters.FirstLaunchDate.Set(now);
    LevelReport(context).Add(now).Send(TRACK_APP_FIRST_LAUNCH);
  } else if (first < now) {
    LevelReport(context).Add(counters.InstallDays()).Send("Retainday");
  }
  LevelReport(context).Send("user_active");
  counters.LastLaunchDate.Set(now);
}

// One minute at a time: a repeating timer would catch up on all those that the phone has slept through.
void StartGameTrack::AwaitMinute() {
  context.time.SetTimeout(kMinute, [this] {
    AwaitMinute();
    CountMinute();
  });
}

void StartGameTrack::CountMinute() {
  GameTrackData& counters = context.Get<GameTrackData>();
  auto counting = context.store.Transaction();
  counters.OnlineTimeDaily.Add(1);
  counters.OnlineTime.Add(1);
  counting.Commit();

  LevelReport(context).Send(TRACK_ONLINE_TIME_DAILY);
  if (counters.InstallWithin24Hours()) LevelReport(context).Send(TRACK_ONLINE_TIME_24_HOURS);
  if (counters.InstallDays() <= kNewPlayerDays) {
    LevelReport(context).Add(counters.OnlineTime.Get()).Send("play_times_within14");
  }
}

void StartGameTrack::ReportInstallId() {
  const std::string id = context.Get<SdkUtils>().GetAdjustAdId();
  if (id.empty()) return;
  context.Get<Tracker>().Ombrix().TrackUserSetOnce({{"__third_party_id", id}});
  context.scene.log.Info("Ombrix打点， __third_party_id -> " + id);
}

void StartGameTrack::InitTrackAddMsgListener() {
  curNavigationNum = -1;
  stayShopCommand.Stop();
  subscriptions.Clear();
  subscriptions.Add(MESSAGE_UPDATE_DATA_PROP,
                    [this](const GameDataChangedData& change) { TrackInventoryChange(context, change); });
  subscriptions.Add(MESSAGE_MAIN_END_DRAG_ITEM, this, &StartGameTrack::OnTabChanged);
}

void StartGameTrack::OnTabChanged(int tab) {
  if (std::exchange(curNavigationNum, tab) == tab) return;
  if (tab != kShopTab) return stayShopCommand.Stop();
  stayShopCommand.Start();
  context.notes.ShopEnter = "MainUIForm";
  LevelReport(context).Add(context.notes.ShopEnter).Send(TRACK_ENTER_STORE);
}

void StartGameTrack::InitTrack3() {
  if (context.Get<GameTrackData>().LaunchTimesDaily.Get() != 1) return;
  LevelReport(context).SecondsSinceStart().Send(TRACK_LOADINGTIME_MORE_N_SECONDS);
}

}  // namespace game
