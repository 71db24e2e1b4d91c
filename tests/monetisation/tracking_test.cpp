#include "engine/core/format.h"
#include "monetisation/analytics/game_track_data.h"
#include "monetisation/analytics/start_game_track.h"
#include "monetisation/analytics/tracker.h"
#include "monetisation/analytics/tracker_extension.h"
#include "monetisation/analytics/user_level_tracker.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using testing::ElementsAre;

class Tracking : public testing::Test, public tests::TestApp {
 protected:
  void SetClock(const char* date) { scene.clock.Set({*engine::DateTime::FromIso(date)}); }

  std::vector<std::string> events;
  engine::Hold listening = Double<Tracker, Tracker>().tracked.On([this](const auto& name, const auto& details) {
    events.push_back(name + "(" + engine::Join(details, ",") + ")");
  });
};

TEST_F(Tracking, TheDayEndsAtMidnightAndTheFirst24HoursLater) {
  SetClock("2026-03-01T23:30");
  StartWithoutForms();
  GameTrackData& counters = context.Get<GameTrackData>();
  counters.PassLevelTimes.Set(3);
  counters.PassLevelTimesDaily.Set(3);
  EXPECT_TRUE(counters.InstallFirstDay());

  SetClock("2026-03-02T23:00");
  context.Get<StartGameTrack>().InitTrack();
  EXPECT_FALSE(counters.InstallFirstDay());
  events.clear();
  TrackerExtension::TrackFinishLevelEvent(context);
  SetClock("2026-03-02T23:31");
  TrackerExtension::TrackFinishLevelEvent(context);
  EXPECT_THAT(events, ElementsAre("lv_finish_value_daily(0)", "lv_finish_value_day(3)", "lv_finish_value_daily(0)"));
  EXPECT_EQ(counters.InstallDays(), 1);
}

TEST_F(Tracking, OnlyThoseWhoBeganAtLevelOneAreGraded) {
  StartWithoutForms();
  events.clear();
  UserLevelTracker grades(context, 1, 2, {10, 20});
  grades.OnGameWinned(2, 50);
  grades.OnGameWinned(1, 4);
  EXPECT_TRUE(events.empty());
  grades.OnGameWinned(2, 6);
  EXPECT_THAT(events, ElementsAre("player_level_high_middle()", "player_level_middle()"));
}

}  // namespace
}  // namespace game
