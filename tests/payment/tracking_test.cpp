#include "analytics/reporters/start_game_track.h"
#include "analytics/reporters/user_level_tracker.h"
#include "analytics/tracker_extension.h"
#include "analytics/trackers/google_tachi_event_tracker.h"
#include "data/eliminate_data.h"
#include "tests/payment/monetised_app.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;
using testing::StartsWith;

constexpr const char *kAttribution = "AdjustAgent", *kPublisher = "BQDataAgent";

struct Tracking : testing::Test, MonetisedApp {
  void WriteTokens(const std::string& rows) {
    WriteAsset("tables/TrackEventData_Adjust.tsv",
               "adjustID\teventName\tconditionType\tcondition\ttrackFrequency\n" + rows);
  }
  std::string TokensFor(const std::string& event, const Lines& details) {
    TakeCalls("");
    Get<Tracker>().TrackEvent(event, details);
    std::string tokens;
    for (const std::string& call : TakeCalls(kAttribution)) tokens += engine::Words(call).back();
    return tokens;
  }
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
  TakeEvents();
  TrackerExtension::TrackFinishLevelEvent(context);
  SetClock("2026-03-02T23:31");
  TrackerExtension::TrackFinishLevelEvent(context);
  EXPECT_THAT(TakeEvents(),
              ElementsAre("lv_finish_value_daily(0)", "lv_finish_value_day(3)", "lv_finish_value_daily(0)"));
  EXPECT_EQ(counters.InstallDays(), 1);
}

TEST_F(Tracking, OnlyPlayersWhoBeganAtLevelOneAreGraded) {
  StartWithoutForms();
  TakeEvents();
  UserLevelTracker grades(context, 1, 2, {10, 20});
  grades.OnGameWinned(2, 50);
  grades.OnGameWinned(1, 4);
  EXPECT_TRUE(TakeEvents().empty());
  grades.OnGameWinned(2, 6);
  EXPECT_THAT(TakeEvents(), ElementsAre("player_level_high_middle()", "player_level_middle()"));
}

TEST_F(Tracking, AttributionGetsTheTokensOfTheRowsThatAnEventMeets) {
  WriteTokens(
      "a\tleast\t1\t5\t2\nb\tleast\t1\t10\t2\nc\tleast\t1\t20\t2\nd\tleast\t1\tmany\t2\n"
      "e\twithin\t2\t(10,20]\t2\nf\twithin\t2\t[#,5)\t2\ng\texact\t3\t3\t2\nh\tplain\t0\t\t2\n"
      "i\tmixed\t0\t\t2\nj\tmixed\t3\tx\t2\nk\todd\t7\t\t2\n");
  StartWithoutForms();
  const struct {
    const char* event;
    Lines details;
    const char* tokens;
  } kCases[] = {
      {"least", {"10"}, "ab"}, {"least", {"4.9"}, ""},  {"least", {}, ""},     {"within", {"10"}, "e"},
      {"within", {"20"}, ""},  {"within", {"-7"}, "f"}, {"exact", {"3"}, "g"}, {"exact", {"03"}, ""},
      {"plain", {}, "h"},      {"mixed", {"x"}, "j"},   {"odd", {"1"}, ""},    {"Plain", {}, ""},
  };
  for (const auto& [event, details, tokens] : kCases) EXPECT_EQ(TokensFor(event, details), tokens) << event;
  EXPECT_THAT(errors, IsEmpty());
  EXPECT_EQ(TokensFor("least", {"abc"}), "");
  EXPECT_THAT(errors, ElementsAre(testing::EndsWith("->abc")));
}

TEST_F(Tracking, ABadAttributionRowIsLoggedAndLeftOut) {
  WriteTokens("a\tplain\t0\t\t2\nb\tplain\t0\t\t2\nc\twithin\t2\t[5]\t2\nd\twithin\t2\t<1,9)\t2\ne\twithin\t2\t\t2\n");
  StartWithoutForms();
  EXPECT_EQ(errors.size(), 4);
  EXPECT_EQ(TokensFor("plain", {}), "a");
  EXPECT_EQ(TokensFor("within", {"5"}), "d") << "a wrong bracket alone spoils nothing";
}

TEST_F(Tracking, ATokenGoesOutOnceDailyOrAlwaysForEachUser) {
  WriteTokens("o\tgo\t1\t0\t1\nd\tgo\t1\t0\t3\na\tgo\t1\t0\t2\n");
  StartWithoutForms();
  EXPECT_EQ(TokensFor("go", {"1"}), "oda");
  EXPECT_EQ(TokensFor("go", {"1"}), "a");
  Counters().ResetDailyDatas();
  EXPECT_EQ(TokensFor("go", {"1"}), "da");
  app.store.SetUserId("first");
  app.store.SetUserId("second");
  app.store.DeleteUserData("second");
  EXPECT_EQ(TokensFor("go", {"1"}), "oda");
}

TEST_F(Tracking, ThePublisherGetsNamedPairsOrNothing) {
  WriteTokens("t\tad_end\t0\t\t2\n");
  StartWithoutForms();
  TakeCalls("");
  Tracker& tracker = Get<Tracker>();
  tracker.TrackEvent("ad_end", {"7", "a=b,c", "", "spare"});
  tracker.TrackEvent("ad_end", {"7", "short"});
  tracker.Ombrix().TrackEvent("ad_end", {"8", "", ""});
  tracker.TrackEvent("server_resource_fail", {});
  tracker.TrackEvent("unheard_of", {"1"});
  EXPECT_THAT(
      TakeCalls("com.tavrin"),
      ElementsAre("trackEvent t", "trackEvent ad_end dungeon_id=7,view_reason=a=b,c,view_complete=", "trackEvent t",
                  "trackEvent ad_end dungeon_id=8,view_reason=,view_complete=", "trackEvent server_resource_fail "));
  EXPECT_THAT(errors, ElementsAre(HasSubstr("[ad_end]->打点失败")));
}

TEST_F(Tracking, TheUsersIdReachesThePublisherButNotTheLog) {
  SetClock("2026-01-01T00:00");
  StartWithoutForms();
  TakeCalls("");
  TrackerExtension::TrackUserLogin(context, "secret-1234");
  EXPECT_THAT(TakeCalls(kPublisher),
              ElementsAre(R"(trackUserSet {"last_login_time":1767225600000})",
                          R"(trackUserSetOnce {"role_id":"secret-1234","register_time":1767225600000,)"
                          R"("first_login_time":1767225600000})",
                          R"(trackUserAdd {"total_login":1})"));
  EXPECT_THAT(logged, Contains(HasSubstr(R"("role_id":"1234")")));
  EXPECT_THAT(logged, Not(Contains(HasSubstr("secret"))));
}

TEST_F(Tracking, MinutesAreCountedUntilARestartInPlace) {
  StartWithoutForms();
  Wait(121);
  EXPECT_THAT(TakeEvents(), IsSupersetOf({"online_time_value_day()", "play_times_within14(2)"}));
  EXPECT_THAT(TakeCalls(kPublisher), Contains(R"(trackUserSetOnce {"network":"test"})"));
  Skip(3600);
  Wait(30);
  app.Afresh();
  Wait(61);
  EXPECT_EQ(Counters().OnlineTimeDaily.Get(), 3) << "an hour of sleep isn't an hour of play";
}

TEST_F(Tracking, SpendingIsReportedByKind) {
  using enum GameDataEnum;
  StartAt(12);
  const auto change = [&](GameDataEnum kind, int amount) {
    TakeEvents();
    app.inventory.AddData(kind, amount, "why", false);
    return engine::Join(TakeEvents(), " ");
  };
  EXPECT_EQ(change(CION, 80), "resource_change(CION,get,,80,0,80,why,12,False)");
  change(CUBE, 3);
  change(HORIZ, 1);
  change(CION, -10);
  EXPECT_EQ(change(CION, -50),
            "resource_change(CION,cost,,-50,70,20,why,12,False) cost_coin_value_day(60) cost_coins_day0() "
            "cost_coins_within14(60) cost_coin_value_daily(60)");
  EXPECT_THAT(change(CUBE, -2), testing::EndsWith(") front_tool_ck(1) cost_preitems_plane_act()"));
  EXPECT_THAT(change(HORIZ, -1),
              testing::EndsWith(") level_tool_ck(1) cost_initems_within14(1) cost_initems_hammer_act()"));
  scene.clock.Set(engine::AddDays(scene.clock.Utc(), 15));
  EXPECT_THAT(change(CION, -5), testing::EndsWith("False) cost_coin_value_daily(65)"));
}

TEST_F(Tracking, ANetworkIsCountedInAnyLetterCaseButReportedOnlyInItsOwn) {
  constexpr int kShown = DidorEzir::Adsdk::AdSdkEventType::ON_AD_SHOW;
  StartAt(12);
  scene.clock.Set(engine::AddSeconds(scene.clock.Utc(), 30 * 3600));
  TakeEvents();
  ads.Report("interstitial", kShown, "AdMob", 0.004);
  EXPECT_THAT(TakeEvents(), ElementsAre("ad_click_button(0,)", "ecpm_cumulative_value(0.004)", "ad_all(1)",
                                        "ad_video(0)", "watch_adall_value_daily(1)", "watch_video_value_daily(0)",
                                        "ecpm_once_value(4)", "ad_start(12,)"));
  Counters().ResetDailyDatas();
  ads.Report("video", kShown, "admob", 0.001);
  EXPECT_THAT(TakeEvents(), IsSupersetOf({"ad_admob(2)", "ad_admob_video(1)", "admob_watch_adall_value_daily(1)"}));
}

TEST_F(Tracking, AFinalLossMayBringAnInterstitialAndAContinueLeavesTheLevelRunning) {
  WriteAsset("tables/AdStartegy_Local.tsv", "page\n");
  StartAt(12);
  Counters().ContinueWinTimes.Set(4);
  for (const bool utter : {false, true}) {
    app.temporary.IsInLevel = true;
    app.messages.SendMessage(ProConst::MESSAGE_FINISH_ELIMINATE_GAME, {.Level = 12, .UtterFailed = utter});
    EXPECT_EQ(app.temporary.IsInLevel, !utter);
    EXPECT_EQ(ads.shown, utter ? Lines{"fail"} : Lines{});
  }
  EXPECT_EQ(Counters().ContinueFailTimes.Get(), 2);
  EXPECT_EQ(Counters().ContinueWinTimes.Get(), 0);
  EXPECT_THAT(TakeCalls(kPublisher), IsSupersetOf<testing::Matcher<std::string>>(
                                         {testing::EndsWith(",is_utter_failed=True"),
                                          StartsWith(R"(trackUserSet {"current_coin":0,"current_energy":5,)")}));
}

TEST_F(Tracking, ThePublisherHearsHowManyOfEachBoosterAreLeft) {
  using enum GameDataEnum;
  StartAt(12);
  int count = 0;
  for (const GameDataEnum kind : {HAMMER, DICE, HORIZ, VERT, BOMB, PLANES, CUBE}) {
    app.inventory.AddData(kind, ++count, "why", false);
  }
  TrackerExtension::TrackUserResources(context);
  EXPECT_THAT(
      TakeCalls(kPublisher),
      Contains(testing::EndsWith(
          R"(,"current_prop_hammer":1,"current_prop_random":2,"current_prop_cross":3,"current_prop_vertical":4,)"
          R"("current_prop_bomb":5,"current_prop_line":6,"current_prop_same":7})")));
}

TEST(RevenueBuckets, AValueOnALimitFallsIntoTheLowerBand) {
  for (const auto& [revenue, bucket] : {std::pair(0.5, 0.1),
                                        {0.012, 0.0125},
                                        {0.001, 0.00105},
                                        {0.00025, 0.00025},
                                        {0.0000123, 0.000015},
                                        {0.0, 0.000005}}) {
    EXPECT_NEAR(GoogleTachiEventTracker::GetAddValue(revenue), bucket, 1e-12) << revenue;
  }
}

TEST_F(Tracking, EachThresholdFiresAsOftenAsItFitsAndKeepsTheRest) {
  GoogleTachiEventTracker revenue(scene);
  revenue.OnAdDisplay(0.5);
  const Lines events = TakeCalls("RevenueEvents");
  const auto times = [&](const std::string& event) {
    return std::ranges::count(events, "logEvent Total_Ads_" + event);
  };
  EXPECT_THAT((std::vector{times("Revenue_002 USD 0.02"), times("Revenue_003 USD 0.03"), times("Revenue_005 USD 0.05"),
                           times("Revenue_010 USD 0.1"), times("Revenue_050 USD 0.5")}),
              ElementsAre(4, 3, 2, 1, 0));
  EXPECT_FLOAT_EQ(revenue.GetAdRevenueSum("Total_Ads_Revenue_100"), 0.1f);

  for (const char* spoilt : {"1e30", "-1e30", "nan", "inf"}) {
    preferences.Set("GoogleTachi-Total_Ads_Revenue_100", spoilt);
    revenue.OnAdDisplay(0.5);
    EXPECT_FLOAT_EQ(revenue.GetAdRevenueSum("Total_Ads_Revenue_100"), 0.1f) << spoilt;
  }
}

TEST_F(Tracking, PlayTimeCountsAtMostHalfAMinuteAfterEachTouch) {
  scene.clock.utcOffset = -(3 * 3600 + 1800);
  StartWithoutForms();
  const auto reports = [&] {
    return std::ranges::count_if(logged, [](auto& line) { return line.starts_with("adjust->"); });
  };
  for (int touch = 0; touch < 9; ++touch) {
    Tap({5, 5});
    Wait(45);
  }
  EXPECT_EQ(reports(), 0);
  for (int touch = 0; touch < 2; ++touch) {
    Tap({5, 5});
    Wait(20);
  }
  EXPECT_THAT(logged, Contains(testing::MatchesRegex(
                          R"(adjust->, TimeStamp#[-0-9T:]{19}\.[0-9]{7}-03:30;Session#[-0-9a-f]{36};EventVersion#2)")));
  EXPECT_EQ(reports(), 1);
}

}  // namespace
}  // namespace game
