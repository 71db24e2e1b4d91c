#include "monetisation/game_track_data.h"

#include "engine/core/scene.h"

namespace game {

bool GameTrackData::InstallWithin24Hours() const { return TicksSinceInstall() > 0 && InstallDays() == 0; }

bool GameTrackData::InstallFirstDay() const {
  return FirstLaunchDate.Get() / engine::kTicksPerDay == context.scene.clock.Local().ticks / engine::kTicksPerDay;
}

int GameTrackData::InstallDays() const { return static_cast<int>(TicksSinceInstall() / engine::kTicksPerDay); }

int64_t GameTrackData::TicksSinceInstall() const { return context.scene.clock.Local().ticks - FirstLaunchDate.Get(); }

void GameTrackData::ResetDailyDatas() {
  for (SavedValue<int>* counter : {&LaunchTimesDaily, &LoseLevelTimesDaily, &PassLevelTimesDaily}) counter->Set(0);
}

}  // namespace game
