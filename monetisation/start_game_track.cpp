#include "monetisation/start_game_track.h"

#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "monetisation/game_track_data.h"

namespace game {

void StartGameTrack::InitTrack() {
  GameTrackData& counters = context.Get<GameTrackData>();
  const engine::LocalTime now = context.scene.clock.Local();
  auto transaction = context.store.Transaction();

  counters.LaunchTimes.Add(1);
  if (counters.LaunchTimes.Get() == 1) {
    context.store.SaveObjectData(ProConst::RECORD_VERSION, context.scene.devices.platform.appVersion);
  }
  if (counters.LastLaunchDate.Get() < engine::Midnight(now).ticks) counters.ResetDailyDatas();
  counters.LaunchTimesDaily.Add(1);
  if (counters.FirstLaunchDate.Get() == 0) counters.FirstLaunchDate.Set(now.ticks);
  counters.LastLaunchDate.Set(now.ticks);
  transaction.Commit();
}

}  // namespace game
