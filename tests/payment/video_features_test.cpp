#include <set>

#include "data/eliminate_data.h"
#include "engine/sound/sounds.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/free_rewards/free_advertising_services.h"
#include "features/free_rewards/free_advertising_ui_form.h"
#include "features/mystery_box/mystery_box_entrance.h"
#include "features/mystery_box/mystery_box_services.h"
#include "features/mystery_box/mystery_box_ui_form.h"
#include "features/mystery_box/names.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/wheel/turntable_activity_ui_form.h"
#include "features/wheel/turntable_dial.h"
#include "features/win_coins/win_coin_ads_services.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"
#include "levelflow/continues/level_resurrecl_services.h"
#include "tests/payment/monetised_app.h"

namespace game {
namespace {

using enum GameDataEnum;
using testing::ElementsAre;
using testing::IsEmpty;

struct Videos : MonetisedApp {
  using MonetisedApp::MonetisedApp;
  void Begin(int newest) { StartAt(newest); }
  template <class Form>
  void Open() {
    ShowForm<Form>(context);
    Wait(0.3);
  }
  // Taps through rewards until `form` is on top. Returns the forms on the way.
  std::set<std::string> GoOnUntil(std::string_view form) {
    std::set<std::string> seen;
    for (int second = 0; Top() != form; ++second) {
      if (second > 40) throw std::runtime_error("stuck at " + Top());
      seen.insert(Top());
      const bool offers = Top() == "RewardUIForm2" && Child("_NoThanks").Active();
      offers ? Tap("_NoThanks") : Tap({40, 1100});
      for (int step = 0; step < 60 && Top() != form; ++step) Step();
    }
    Wait(0.3);
    return seen;
  }
  TurntableActivityServices& Wheel() const { return Get<TurntableActivityServices>(); }
};

struct VideoFeatures : testing::Test, Videos {};

struct FreeRewards : VideoFeatures {
  FreeRewards() {
    WriteAsset("tables/AdStartegy_Local.tsv", "page\n");
    Begin(22);
    Service().Open();
    Service().TurnOn();
  }
  FreeAdvertisingServices& Service() const { return Get<FreeAdvertisingServices>(); }
  void Take(int count) {
    while (count-- > 0) Service().EarnReward(Service().Record(), false);
  }
};

TEST_F(FreeRewards, TheFifthIsOnDiskWithItsBoxBeforeAnythingFliesAndThereIsNoSixth) {
  Take(4);
  Open<FreeAdvertisingUIForm>();
  EXPECT_EQ(TextOf("_Lauguage") + " " + TextOf("_TotalCoinText"), "4/5 300");
  EXPECT_FLOAT_EQ(Child("_Bar").Need<engine::Image>().fill, 0.8f);
  Tap("_ADBtn");
  ads.finish();
  EXPECT_EQ(std::tuple(Coins(), Has(BOMB), Has(HAMMER)), std::tuple(400, 1, 1));
  EXPECT_THAT(Saved("Free_Advertising_Services_Date"), testing::HasSubstr("\"RewardNum\":5"));

  GoOnUntil("RewardBoxUIForm2");
  GoOnUntil("");
  Open<FreeAdvertisingUIForm>();
  Tap("_ADBtn");
  ads.finish();
  EXPECT_EQ(Coins(), 400);
}

TEST_F(FreeRewards, AVideoAcrossMidnightPaysTheOldDayAndOneAfterARestartStillPays) {
  Take(2);
  Open<FreeAdvertisingUIForm>();
  Tap("_ADBtn");
  Skip(13 * 3600);
  ads.finish();
  EXPECT_EQ(std::pair(Coins(), Service().GetRewardNum()), std::pair(160, 0));

  GoOnUntil("");
  Open<FreeAdvertisingUIForm>();
  Tap("_ADBtn");
  app.Afresh();
  ads.finish();
  EXPECT_EQ(std::pair(Coins(), Service().GetRewardNum()), std::pair(210, 1));
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(VideoFeatures, AButtonIsGreyOnlyUntilItsCooldownEnds) {
  Begin(22);
  Ads().ShowVideo(ProConst::AD_PAGE_FREEREWARDS, nullptr, nullptr);
  ads.finish();
  Open<FreeAdvertisingUIForm>();
  const engine::Image& film = Child("_ADBtn/Film").Need<engine::Image>();
  EXPECT_TRUE(film.material);
  Skip(30);
  EXPECT_FALSE(film.material);
}

TEST_F(VideoFeatures, TheWinsCoinsAreOfferedUntilTheyHavePaidThreeTimesThatDay) {
  Begin(22);
  auto& offer = Get<WinCoinADSServices>();
  std::set<int> drawn;
  for (int draw = 0; draw < 100; ++draw) drawn.insert(offer.RewardsID());
  EXPECT_THAT(drawn, ElementsAre(271, 272, 273));

  for (int day = 0; day < 2; ++day) {
    int paid = 0;
    for (; paid < 9 && offer.IsShow(); ++paid) offer.EarnRewards(271, nullptr);
    EXPECT_EQ(paid, 3);
    Skip(86400);
  }
  EXPECT_EQ(Coins(), 300);
}

TEST(MysteryBox, IsDueAfterTheFirstWinOfAHardLevel) {
  using enum LevelBtnEnum;
  const struct {
    int level;
    LevelBtnEnum kind;
    bool first, due;
    void (*prepare)(Videos&) = [](Videos&) {};
  } kCases[] = {
      {75, Hard, true, true},
      {74, Hard, true, false},
      {75, Hard, false, false},
      {75, SuperHard, true, false},
      {75, Hard, true, false, [](Videos& game) { game.platform.kind = engine::PlatformKind::IOS; }},
      {75, Hard, true, false, [](Videos& game) { game.ads.ready = false; }},
      {75, Hard, true, false,
       [](Videos& game) {
         game.Get<MysteryBoxServices>().SetPopup(false);
         game.app.Afresh();
       }},
      {77, Hard, true, false, [](Videos& game) { game.Get<MysteryBoxServices>().OpneLevel(76); }},
      {77, Hard, true, true, [](Videos& game) { game.Get<MysteryBoxServices>().OpneLevel(75); }},
      {77, Hard, true, false,
       [](Videos& game) {
         auto& box = game.Get<MysteryBoxServices>();
         box.ReceiveReward(nullptr);
         box.ReceiveReward(nullptr);
         box.OpneLevel(0);
       }},
  };
  for (int index = 0; const auto& each : kCases) {
    Videos game;
    game.Begin(each.level);
    each.prepare(game);
    game.app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY,
                                  {.Level = each.level, .ClearanceNewLevel = each.first, .Type = each.kind});
    EXPECT_EQ(game.Get<MysteryBoxServices>().IsOpen(), each.due) << "case " << index;
    ++index;
  }
}

TEST_F(VideoFeatures, TheMysteryBoxStaysAfterACancelAndGoesWithItsPrizeOrTheNotice) {
  Begin(76);
  Open<MysteryBoxUIForm>();
  Tap("_Open");
  ads.cancel();
  EXPECT_EQ(Coins(), 0);
  Tap("_Open");
  ads.finish();
  EXPECT_GE(Coins(), 150);
  GoOnUntil("");

  ads.ready = false;
  Open<MysteryBoxUIForm>();
  Tap("_Open");
  Back();
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_THAT(Saved("Mystery_Box_Services_Data"), testing::HasSubstr("\"num\":1"));
}

TEST_F(VideoFeatures, TheFlyingBoxStaysHiddenButWouldCrossTheMapAgainAndAgain) {
  Begin(76);
  app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS);
  Wait(1);
  engine::Object& box = Child("MysteryBoxEntrance").Need("_Entrance");
  app.messages.SendMessage(ProConst::MESSAGE_MYSTERY_BOX);
  EXPECT_FALSE(box.Active());

  box.Above<MysteryBoxEntrance>()->Fly();
  Wait(21);
  EXPECT_LT(engine::Rect::Of(box).OnScreen().max.x, 0);
  Wait(39.5);
  Tap(box);
  EXPECT_EQ(Top(), "MysteryBoxUIForm");
  EXPECT_FALSE(box.Active());
}

TEST_F(VideoFeatures, EveryFieldOfTheWheelStopsUprightUnderThePointerWithItsOwnPrize) {
  Begin(45);
  Open<TurntableActivityUIForm>();
  auto& dial = Child("Dial").Need<TurntableDial>();
  int ticks = 0;
  const auto hearing = scene.sounds.played.On([&](std::string_view clip) { ticks += clip.ends_with("UI_heart_beat"); });
  const char* amounts[] = {"X50", "X1", "X100", "X1", "X500", "30m", "X1", "X1"};
  for (int segment = 1; segment <= 8; ++segment) {
    dial.Run(dial.SpinTo(segment));
    Wait(4);
    engine::Object& field = Child(engine::Format("Field{0}", segment));
    EXPECT_FLOAT_EQ(Child("_RollPanel").Angle(), 45 * segment - 22.5f);
    EXPECT_NEAR(engine::ToScreen(field.Need("image")).x, engine::ToScreen(Child("Pointer")).x, 0.1);
    EXPECT_GT(engine::ToScreen(field.Need("image")).y, engine::ToScreen(field).y);
    EXPECT_EQ(field.Need<engine::Text>("text").GetText(), amounts[segment - 1]);
  }
  EXPECT_GT(ticks, 0);
}

TEST_F(VideoFeatures, ADayOfTheWheelHasSixSpinsAndOneChest) {
  Begin(45);
  Open<TurntableActivityUIForm>();
  Tap("_ADSpin");
  EXPECT_EQ(Coins(), 500);
  for (const char* button : {"_ADSpin", "_Gift", "_cloes"}) Tap(button);
  Back();
  EXPECT_THAT(Forms(), ElementsAre("TurntableActivityUIForm"));
  Wait(4);
  GoOnUntil("TurntableActivityUIForm");

  for (int video = 0; video < 5; ++video) {
    ASSERT_EQ(TextOf("_ADSpinText"), engine::Format("{0}/5", video));
    EXPECT_EQ(Child("_NextFreeSpinTiem").Active(), video == 4);
    Tap("_ADSpin");
    ads.finish();
    Wait(4.1);
    EXPECT_NEAR(Wheel().CooldownLeft(), 120, 1);
    const int coins = Coins();
    EXPECT_EQ(GoOnUntil("TurntableActivityUIForm").contains("RewardChestUIForm2"), video == 3);
    EXPECT_EQ(Coins() - coins, video == 3 ? 200 : 0);
    Tap("_ADSpin");
    Skip(120);
  }
  Tap("_ADSpin");
  EXPECT_EQ(ads.shown, Lines(5, "spin"));
  EXPECT_EQ(TextOf("_ADSpinText"), "5/5");
  Skip(18 * 3600);
  EXPECT_EQ(TextOf("_ADSpinText"), "Free spin");
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(VideoFeatures, AllThatIsDailyComesBackEachDayInAGameThatIsNeverClosed) {
  Begin(80);
  Counters().PayAmount.Set(0.5f);  // or the coins would end the player's video continues
  Get<FreeAdvertisingServices>().Open();
  Get<FreeAdvertisingServices>().TurnOn();
  auto& coins = Get<WinCoinADSServices>();
  auto& box = Get<MysteryBoxServices>();
  auto& continues = Get<LevelResurreclServices>();
  const auto watch = [&](const char* page) {
    if (!Ads().HasVideo(page)) return false;
    Ads().ShowVideo(page, nullptr, nullptr);
    ads.finish();
    return true;
  };
  const struct {
    const char* what;
    int aDay;
    std::function<bool()> take;  // false if there is no more
  } kThings[] = {
      {"calendar", 1, [&] { return Get<DailyBonusServices>().ReceiveRaward(app.time.GetDateTime()).has_value(); }},
      {"free spin", 1, [&] { return Wheel().Spin(/*ad=*/false).has_value(); }},
      {"spins for videos", 5, [&] { return Wheel().Spin(/*ad=*/true).has_value(); }},
      {"free rewards", 5,
       [&, &free = Get<FreeAdvertisingServices>()] { return free.EarnReward(free.Record(), false).has_value(); }},
      {"coins for a win", 3, [&] { return coins.IsShow() && (coins.EarnRewards(271, nullptr), true); }},
      {"mystery box", 1,
       [&] {
         app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY,
                                  {.Level = 80, .ClearanceNewLevel = true, .Type = LevelBtnEnum::Hard});
         const bool due = box.IsOpen();
         if (due) {
           box.SetPopup(false);
           box.ReceiveReward(nullptr);
           box.OpneLevel(0);
         }
         return due;
       }},
      {"video continue", 1, [&] { return continues.IsAD() && (continues.AddAD(), true); }},
      {"doubled spins", 2, [&] { return watch(ProConst::AD_PAGE_SPINDOUBLE); }},
      {"lives for videos", 5, [&] { return watch(ProConst::AD_PAGE_ADD_LIFE) && (Skip(600), true); }},
  };
  for (int day = 1; day <= 10; ++day) {
    const engine::LocalTime next = app.time.NextDay(6);
    for (const auto& [what, aDay, take] : kThings) {
      int taken = 0;
      while (taken <= aDay && take()) ++taken;
      EXPECT_EQ(taken, aDay) << what << " on day " << day;
    }
    Skip(engine::SecondsBetween(app.time.GetDateTime(), next) + 3600);
  }
}

TEST_F(VideoFeatures, AChestThatAKillHeldBackIsHandedOutOnTheNextDayBesidesThatDays) {
  Begin(45);
  for (int spin = 0; spin < 5; ++spin) Wheel().Spin(spin > 0);
  app.Afresh();
  Skip(86400);
  const auto spinAndOpen = [&] {
    Wheel().Spin(Wheel().GetFreeNum() > 0);
    Wheel().ReceiveAnimation(1, nullptr);
    return GoOnUntil("").contains("RewardChestUIForm2");
  };
  EXPECT_TRUE(spinAndOpen());
  for (int spin = 0; spin < 3; ++spin) EXPECT_FALSE(spinAndOpen());
  EXPECT_TRUE(spinAndOpen());
}

TEST_F(VideoFeatures, AChestThatIsHandedOutAfterSixIsTheOldDays) {
  SetClock("2026-01-06T05:50");
  Begin(45);
  for (int spin = 0; spin < 5; ++spin) Wheel().Spin(/*ad=*/spin > 0);
  Wheel().ReceiveAnimation(1, nullptr);
  Wait(3);
  Skip(900);
  Tap("_NoThanks");
  Wait(2);
  EXPECT_EQ(Top(), "RewardChestUIForm2");
  EXPECT_EQ(Wheel().GetBoxReward(), 0) << "the new day's is still to come";
}

TEST_F(VideoFeatures, TheWheelReportsALoadedVideoOnceAndPaysOneThatOutlastsItsForm) {
  Begin(45);
  Wheel().Spin(/*ad=*/false);
  const auto reportsOfALoad = [&] {
    TakeEvents();
    app.messages.SendMessage(ProConst::AD_LOAD_SUCCEEDED, "");
    return std::ranges::count(TakeEvents(), "ad_show_button(45,spin)");
  };
  Open<TurntableActivityUIForm>();
  Back();
  Open<TurntableActivityUIForm>();
  EXPECT_EQ(reportsOfALoad(), 1);
  Tap("_ADSpin");
  Back();
  EXPECT_EQ(reportsOfALoad(), 0);
  ads.finish();
  EXPECT_EQ(std::pair(Wheel().GetADNum(), Top()), std::pair(1, std::string("RewardUIForm2")));
}

TEST(TheWheelsDay, BeginsAtSix) {
  const engine::TemporaryFolder save;
  const auto freeSpins = [&](const char* start, double waited = 0) {
    Videos game(save.path);
    game.SetClock(start);
    game.Begin(45);
    game.Skip(waited);
    return game.Wheel().Spin(/*ad=*/false).has_value();
  };
  EXPECT_TRUE(freeSpins("2026-03-01T12:00"));
  EXPECT_FALSE(freeSpins("2026-03-02T05:59"));
  EXPECT_TRUE(freeSpins("2026-03-02T06:01"));
  EXPECT_TRUE(freeSpins("2026-03-02T22:00", 9 * 3600));
  EXPECT_FALSE(freeSpins("2026-03-03T08:00"));
}

TEST_F(VideoFeatures, AMissingRowOfTheWheelUsesUpNoSpin) {
  WriteAsset("tables/Turntable_Sheet1.tsv", "id\tConsume\tReward\nTurntableReward5\t1\t285\n");
  Begin(45);
  Open<TurntableActivityUIForm>();
  errors.clear();
  Tap("_ADSpin");
  Back();
  EXPECT_THAT(errors, ElementsAre(testing::EndsWith("TurntableReward1")));
  EXPECT_EQ(std::tuple(Wheel().GetFreeNum(), Coins(), Top()), std::tuple(0, 0, ""));
}

}  // namespace
}  // namespace game
