#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace game {

// Some events are sent only for this many days after the installation.
inline constexpr int kNewPlayerDays = 14;

// The advertisements that were shown, of one network or of all.
struct AdTrackData {
  int ShowVideoTimes = 0;
  int ShowInterstitialTimes = 0;
  int ShowVideoTimesDaily = 0;
  int ShowInterstitialTimesDaily = 0;

  void Fields(auto& f) {
    f("ShowVideoTimes", ShowVideoTimes);
    f("ShowInterstitialTimes", ShowInterstitialTimes);
    f("ShowVideoTimesDaily", ShowVideoTimesDaily);
    f("ShowInterstitialTimesDaily", ShowInterstitialTimesDaily);
  }
};

// The events that report such a record.
struct AdTrackEventName {
  std::string_view record;
  const char *ShowAdvertising, *ShowVideo;
  const char *ShowAdvertisingDaily, *ShowVideoDaily;
  const char *ShowAdvertising24Hours, *ShowVideo24Hours;
};

// The counters and dates that analytics keep about a player. Difficulty rules and offers read them too. It keeps no
// copy of anything, so all of it follows a change of account.
class GameTrackData {
  Context& context;

 public:
  static constexpr std::string_view kAllNetworks = "all_ad";
  // How often an attribution token may be sent. Any other number means once for each user.
  static constexpr int kEveryTime = 2, kOnceADay = 3;

  explicit GameTrackData(Context& context) : context(context) {}

  // These go by the device's clock, not the game's.
  bool InstallWithin24Hours() const;
  bool InstallFirstDay() const;
  int InstallDays() const;
  int InstallDurationHours() const;

  bool AdjustTrackAble(const std::string& adjustID, int trackFrequency) const;
  void MarkAdjustTrack(const std::string& adjustID);

  // Only a few networks have a record: for other names these return nothing and save nothing.
  static const AdTrackEventName* GetAdTrackEventName(std::string_view name);
  std::optional<AdTrackData> GetAdTrackData(std::string_view name) const;
  void SaveAdTrackData(std::string_view name, const AdTrackData& data);

  // Call it at the first start of a day, not at midnight.
  void ResetDailyDatas();

  // Ticks of the device's local time.
  SavedValue<int64_t> FirstLaunchDate{context.store, ProConst::DATA_APP_FIRST_LAUNCH_DATE};
  SavedValue<int64_t> LastLaunchDate{context.store, ProConst::DATA_APP_LAST_LAUNCH_DATE};
  SavedValue<int> LaunchTimes{context.store, ProConst::DATA_APP_LAUNCH_TIMES};
  SavedValue<int> LaunchTimesDaily{context.store, ProConst::DATA_APP_LAUNCH_TIMES_DAILY};

  SavedValue<int> PassLevelTimes{context.store, ProConst::DATA_PASS_LEVEL_TIMES};
  SavedValue<int> PassLevelTimesDaily{context.store, ProConst::DATA_PASS_LEVEL_TIMES_DAILY};
  SavedValue<int> LoseLevelTimes{context.store, ProConst::DATA_LOSE_LEVEL_TIMES};
  SavedValue<int> LoseLevelTimesDaily{context.store, ProConst::DATA_LOSE_LEVEL_TIMES_DAILY};
  SavedValue<int> ContinueWinTimes{context.store, ProConst::DATA_CONTINUE_WIN_TIMES};    // in a row
  SavedValue<int> ContinueFailTimes{context.store, ProConst::DATA_CONTINUE_FAIL_TIMES};  // in a row
  SavedValue<int> ResurrecTimes{context.store, ProConst::DATA_RESURREC_TIMES};           // continues taken

  SavedValue<int> OnlineTime{context.store, ProConst::DATA_ONLINE_TIME};  // minutes
  SavedValue<int> OnlineTimeDaily{context.store, ProConst::DATA_ONLINE_TIME_DAILY};
  SavedValue<int> GoldConsumptionSum{context.store, ProConst::DATA_GOLD_CONSUMPTION_SUM};
  SavedValue<int> GoldConsumptionSumDaily{context.store, ProConst::DATA_GOLD_CONSUMPTION_SUM_DAILY};
  SavedValue<int> FrontPropConsumptionSum{context.store, ProConst::DATA_FRONT_PROP_CONSUMPTION_SUM};
  SavedValue<int> LevelPropConsumptionSum{context.store, ProConst::DATA_LEVEL_PROP_CONSUMPTION_SUM};

  // What advertisements have earned, as reported when they were shown and when they were paid.
  SavedValue<double> WatchAdvertisingValueSum{context.store, ProConst::DATA_WATCH_ADVERTISING_VALUE_SUM};
  SavedValue<float> AdRevenuePaidAmount{context.store, "GameTrackData-AdRevenuePaidAmount"};

  SavedValue<int> PayTimes{context.store, ProConst::DATA_PAY_TIMES};
  SavedValue<float> PayAmount{context.store, ProConst::DATA_PAY_AMOUNT};
  SavedValue<float> MaxPayAmount{context.store, ProConst::DATA_MAX_PAY_AMOUNT};
  SavedValue<engine::LocalTime> PayDateTime{context.store, ProConst::DATA_PAY_DATETIME};

 private:
  int64_t TicksSinceInstall() const;
};

}  // namespace game
