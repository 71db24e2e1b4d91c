#include "payment/ads/bridge/ad_sdk_settings.h"
#include "payment/ads/bridge/default_ad_sdk.h"
#include "tests/payment/monetised_app.h"

namespace game {
namespace {

using namespace DidorEzir::Adsdk;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

struct Placed : MonetisedApp {
  using MonetisedApp::MonetisedApp;
  void WriteRules(const std::string& rows) {
    WriteAsset("tables/AdStartegy_Local.tsv", "page\topenLevel\tCDs\tfrequency\tTheDailyLimit\tEnabled\n" + rows);
  }
  void Watch(const char* page) {
    Ads().ShowVideo(page, nullptr, nullptr);
    ads.finish();
  }
  // Returns whether an interstitial was shown on this occasion.
  bool Occasion(const char* page) {
    Ads().OnAdvertisingWillDisplay(page);
    if (!Ads().HasInterstitial(page)) return false;
    Ads().ShowInterstitial(page);
    ads.finish();
    return true;
  }
};

struct Placements : testing::Test, Placed {};

TEST_F(Placements, ARuleClosesItsPlacementByLevelLimitOrSwitch) {
  WriteRules(
      "open\t10\t0\t0\t-1\t1\nlater\t11\t0\t0\t5\t1\nnone\t1\t0\t0\t0\t1\noff\t1\t0\t0\t5\t2\n"
      "spoilt\t1\t30;;60\t0\t5\t1\n");
  StartAt(10);
  Watch("open");
  Watch("spoilt");
  for (const char* page : {"open", "spoilt", "unknown"}) EXPECT_TRUE(Ads().HasVideo(page)) << page;
  for (const char* page : {"later", "none", "off"}) EXPECT_FALSE(Ads().HasVideo(page)) << page;
  EXPECT_THAT(errors, ElementsAre(testing::EndsWith("->30;;60")));
}

TEST_F(Placements, TheCooldownGrowsWithTheDaysViews) {
  WriteRules("spin\t1\t30;60;120\t0\t-1\t1\n");
  StartAt(10);
  for (const int wait : {60, 120, 120}) {
    Watch("spin");
    EXPECT_FLOAT_EQ(Ads().GetAdvertisingLeftSeconds("spin"), wait);
    Skip(wait - 2);
    EXPECT_FALSE(Ads().HasVideo("spin"));
    Wait(1);
    ASSERT_TRUE(Ads().HasVideo("spin"));
  }
}

TEST(PlacementDates, AStartWithALaterDateNeitherShutsAPlacementForLongNorBringsADaysViewsAgain) {
  const engine::TemporaryFolder save;
  const struct {
    const char* date;
    int views;
  } kStarts[] = {{"2026-01-05T12:00", 2}, {"2026-03-05T12:00", 2}, {"2026-01-05T13:00", 0},
                 {"2026-03-05T13:00", 0}, {"2026-01-06T12:00", 0}, {"2026-01-07T12:00", 2}};
  for (const auto& [date, expected] : kStarts) {
    Placed game(save.path);
    game.WriteRules("page\t1\t0;60\t0\t2\t1\n");
    game.SetClock(date);
    game.StartAt(10);
    int views = 0;
    for (; views < 5 && (game.Skip(60), game.Ads().HasVideo("page")); ++views) game.Watch("page");
    EXPECT_EQ(views, expected) << date;
  }
}

TEST_F(Placements, AVideoWatchedUnderALaterDateShutsNothingOnceTheDateIsRight) {
  WriteRules("page\t1\t0;60\t0\t-1\t1\n");
  SetClock("2026-01-25T12:00");
  StartAt(10);
  Watch("page");
  SetClock("2026-01-05T12:00");
  EXPECT_FLOAT_EQ(Ads().GetAdvertisingLeftSeconds("page"), 60);
  Skip(60);
  EXPECT_TRUE(Ads().HasVideo("page"));
}

TEST_F(Placements, OnlyTheLastRequestedVideoPaysAndACancelledOneIsNotCounted) {
  StartAt(30);
  Lines paid;
  const auto pay = [&](const char* name) {
    return [&paid, name](const AdSdkData& ad) { paid.push_back(name + ad.page); };
  };
  Ads().ShowVideo("addlife", pay("first "), nullptr);
  Ads().ShowVideo("revive", pay("second "), nullptr);
  ads.cancel();
  EXPECT_THAT(Saved("AD_STATISTICS_DATA_revive"), HasSubstr("\"ShowTimesToday\":0"));
  ads.finish();
  ads.finish();
  EXPECT_THAT(paid, ElementsAre("second revive"));
}

TEST_F(Placements, ARefusedVideoBringsTheNoticeWhichRunsTheFailureOnce) {
  StartAt(5);
  int failures = 0;
  for (const char* button : {"_TryAgain", "_Close"}) {
    Ads().ShowVideo("addlife", nullptr, [&] { ++failures; });
    Wait(0.3);
    Tap(button);
  }
  Ads().ShowVideo("addlife", nullptr, nullptr);
  Back();
  EXPECT_EQ(failures, 2);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_THAT(ads.shown, IsEmpty());
}

TEST_F(Placements, ASecondTapBringsNoNoticeWhileItsVideoIsOnItsWay) {
  StartAt(30);
  Ads().ShowVideo("addlife", nullptr, nullptr);
  ads.ready = false;
  Ads().ShowVideo("addlife", nullptr, nullptr);
  EXPECT_THAT(Forms(), IsEmpty());

  Wait(11);  // The mediation has failed and says nothing.
  Ads().ShowVideo("addlife", nullptr, nullptr);
  EXPECT_THAT(Forms(), ElementsAre("FailUIForm"));
}

TEST_F(Placements, AnInterstitialNeedsItsCooldownOrEnoughOccasionsSinceAnyAdvertisement) {
  StartAt(52);
  const auto occasionsUntilOne = [&] {
    int count = 1;
    while (count < 20 && !Occasion("success")) ++count;
    return count;
  };
  EXPECT_FALSE(Occasion("fail") || Occasion("pause"));
  EXPECT_EQ(occasionsUntilOne(), 1);
  EXPECT_EQ(occasionsUntilOne(), 5);
  Occasion("success");
  Watch("revive");
  EXPECT_EQ(occasionsUntilOne(), 5);
  Skip(600);
  EXPECT_EQ(occasionsUntilOne(), 1);
  Skip(600);
  EXPECT_EQ(occasionsUntilOne(), 20) << "four a day";
  Skip(86400);
  EXPECT_EQ(occasionsUntilOne(), 1) << "also in a game that goes on";
}

TEST(Interstitials, SpareOwnersOfRemoveAdsAndThoseFromACampaignForPayers) {
  const struct {
    const char* campaign;
    int level, purchases;
    bool ownsRemoveAds, shown;
  } kCases[] = {
      {"payday", 52, 1, false, true},        {"x-pay_y", 52, 0, false, true}, {"FB_Pay_Spring", 59, 0, false, false},
      {"FB_Pay_Spring", 60, 0, false, true}, {"%pay%", 60, 1, false, false},  {"", 52, 0, true, false},
  };
  for (const auto& each : kCases) {
    Placed game;
    game.phone.utility.campaign = each.campaign;
    game.StartAt(each.level);
    game.Counters().PayTimes.Set(each.purchases);
    if (each.ownsRemoveAds) {
      game.app.inventory.AddData(GameDataEnum::REMOVEADS, 1, "test", false);
      game.Ads().ShowInterstitial("success");
    }
    game.Occasion("success");
    EXPECT_EQ(game.ads.shown.size(), each.shown) << each.campaign << " at " << each.level;
  }
}

constexpr const char* kOneRemoteRow = R"([{"page":"extra","CDs":"0","TheDailyLimit":1,"Enabled":1}])";

TEST(RemoteRules, ReplaceTheTablesOnlyIfTheyHaveRows) {
  for (const std::string list : {kOneRemoteRow, "[]", "null", "{}", "[{", "[null]", "\"a\""}) {
    Placed game;
    game.phone.utility.remote["ad_strategy"] = list;
    game.StartAt(5);
    const bool taken = list == kOneRemoteRow;
    EXPECT_EQ(game.Ads().HasVideo("play"), taken) << list;
    EXPECT_EQ(game.errors.size(), taken ? 0 : 1) << list;
  }
}

TEST(RemoteRules, TheirOwnPlacementsStartAfreshEachDayToo) {
  const engine::TemporaryFolder save;
  for (const auto& [date, open] : {std::pair("2026-03-01T10:00", true), std::pair("2026-03-01T23:00", false),
                                   std::pair("2026-03-02T01:00", true)}) {
    Placed game(save.path);
    game.phone.utility.remote["ad_strategy"] = kOneRemoteRow;
    game.SetClock(date);
    game.StartAt(5);
    ASSERT_EQ(game.Ads().HasVideo("extra"), open) << date;
    if (open) game.Watch("extra");
  }
}

TEST_F(Placements, ReportsThatMakeNoSenseChangeNothing) {
  StartAt(30);
  Ads().ShowVideo(
      "addlife", [](const AdSdkData&) { FAIL(); }, nullptr);
  const std::string before = engine::ToJson(app.store.GetCurrentUserData());
  TakeEvents();
  for (const char* text : {"", " ", "null", "{}", R"({"eventType":2})", R"({"type":"video","eventType":3})", "[]", "{",
                           R"({"eventType":"five"})"}) {
    platform.answered.Raise("AdSdk", "OnAdEvent", text);
  }
  platform.answered.Raise("Elsewhere", "OnAdEvent", R"({"type":"video","eventType":5})");
  EXPECT_EQ(engine::ToJson(app.store.GetCurrentUserData()), before);
  EXPECT_THAT(TakeEvents(), IsEmpty());
  EXPECT_THAT(errors, testing::AllOf(testing::SizeIs(3), testing::Each(StartsWith("json转换AdData失败，"))));
}

TEST_F(Placements, TheSubstituteBridgeEndsAnInterstitialAtOnce) {
  StartAt(5);
  AdSdk& sdk = *Get<Advertising>().adSdk;
  sdk.SetAdSdk(std::make_unique<DefaultAdSdk>(sdk));
  AdSdkSettings& settings = AdSdkSettings::Default(scene);
  settings.adSdkData.score = 0.002;
  settings.onlineParamsInEditor = {{"colour", "red"}};
  Step();
  EXPECT_EQ(AdSdkSettings::Default(scene).GetOnlineParamInEditor("colour"), "red");

  EXPECT_FALSE(Ads().HasVideo("any") || Ads().HasInterstitial("any"));
  Ads().ShowInterstitial("pause");
  EXPECT_THAT(TakeEvents(), testing::IsSupersetOf({"ecpm_once_value(2)", "ad_start(5,pause)", "ad_end(5,pause,True)"}));
}

}  // namespace
}  // namespace game
