#pragma once

#include <cstdint>

#include "data/data_mgr.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"

namespace game {

// The counters and dates that analytics keep about a player. Difficulty rules and offers read them too.
class GameTrackData {
  Context& context;

 public:
  explicit GameTrackData(Context& context) : context(context) {}

  // By the device's clock, not the game's.
  bool InstallWithin24Hours() const;
  bool InstallFirstDay() const;
  int InstallDays() const;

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

  SavedValue<int> PayTimes{context.store, ProConst::DATA_PAY_TIMES};
  SavedValue<float> PayAmount{context.store, ProConst::DATA_PAY_AMOUNT};
  SavedValue<float> MaxPayAmount{context.store, ProConst::DATA_MAX_PAY_AMOUNT};
  SavedValue<engine::LocalTime> PayDateTime{context.store, ProConst::DATA_PAY_DATETIME};

 private:
  int64_t TicksSinceInstall() const;
};

}  // namespace game
