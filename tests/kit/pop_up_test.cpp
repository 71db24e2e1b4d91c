#include "data/eliminate_data.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/balloon/names.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/calendar/names.h"
#include "features/chests/chest_services.h"
#include "features/chests/names.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "features/gift_bag/gift_bag_services.h"
#include "features/magma/magma_activity_services.h"
#include "features/pass/pass_check_services.h"
#include "features/race/names.h"
#include "features/race/racing_activity_services.h"
#include "features/starter/beginner_pack_services.h"
#include "features/trophy/competition_services.h"
#include "features/war/names.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "frame/native/sdk_utils.h"
#include "kit/guide/guide_mrg.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/way_back/home_screen_process_services.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using tests::HomeApp;

TEST(PopUpQueue, TheQuotaGoesByRegistrationAndTheOrderByPriority) {
  struct Entry {
    int priority;
    bool must = false;
  };
  const struct {
    const char* position;
    std::vector<Entry> entries;
    std::vector<int> shown;  // indices of entries
  } kCases[] = {
      {"LongMap", {{2}, {26}, {9}}, {0}},
      {"InitLongMap", {{1}, {3}, {26}}, {1, 0}},
      {"LongMap", {{0, true}, {5}, {7}, {999}, {17, true}, {17, true}, {0}}, {3, 4, 5, 1, 0, 6}},
  };
  HomeApp game;
  for (const auto& [position, entries, expected] : kCases) {
    PopUpServices queue(game.context);
    std::vector<int> shown;
    size_t judged = 0;
    for (int i = 0; i < std::ssize(entries); ++i) {
      const auto judge = [&](const std::string&) { return ++judged > 0; };
      const auto turnOn = [&, i](const std::string&) {
        shown.push_back(i);
        queue.NextPopUp();
      };
      queue.AddPopUp({"Replay", position}, entries[i].priority, judge, turnOn, entries[i].must);
    }
    queue.InitPopUp("Replay");
    judged = 0;
    queue.InitPopUp(position);
    queue.NextPopUp();
    EXPECT_EQ(shown, expected);
    EXPECT_EQ(judged, entries.size());
  }
}

struct BackOnTheMap : testing::Test, HomeApp {
  BackOnTheMap() { WriteLevels(60); }

  // With the pop-ups of the calendar, the offers, the ends of season and race, and "rate us".
  void StartOnTheMap(int newest) { HomeApp::StartOnTheMap(newest, {6, 9, 18, 23, 26}); }

  void MakeCalendarDue() {
    app.store.SaveObjectData(ProConst::DAILY_BOUNS, DailyBonusData{});
    app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, {});
  }

  // The newest level is 21.
  void ReturnFrom(int level, int coins = 0, bool nextFollows = false) {
    if (Forms().empty()) StartOnTheMap(21);
    sent.clear();
    app.temporary.InLevel = level;
    Get<HomeScreenProcessServices>().StartProcess(level == 20, coins, nextFollows);
    Wait(0.7);
  }
};

TEST_F(BackOnTheMap, OnlyTheFirstOfThreeOffersComesAndThenTheAvatarWalks) {
  StartOnTheMap(26);
  app.store.SaveObjectData("Beginner_Pack_Services_Date", BeginnerPackDate{});
  Get<BeginnerPackServices>().Init();
  MakeCalendarDue();
  ASSERT_TRUE(Get<BeginnerPackServices>().IsOpen());
  app.temporary.InLevel = 25;
  Get<HomeScreenProcessServices>().StartProcess(true, 0, false);
  Wait(0.7);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm", "OccludeUIForm", "DailyBonusUIForm"));
  EXPECT_EQ(TimesSent("Message_Map_Move_Avatar"), 0);

  Wait(5);
  Tap("_NoThanks");
  for (int step = 0; step < 300 && Top() != "OccludeUIForm"; ++step) Step();
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm", "OccludeUIForm"));
  EXPECT_EQ(TimesSent("Message_Map_Move_Avatar"), 1);
  Wait(0.6);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm", "LevelFrontUIForm"));
  EXPECT_EQ(TextOf("Title"), "Level 26");
}

TEST_F(BackOnTheMap, PopUpsWaitForTheLastEntranceThatListens) {
  StartOnTheMap(21);
  Get<RacingActivityServices>().m_RacingActivityData.racingActivityEnum = RacingActivityEnum::Open;
  Get<HotAirBalloonScervices>().HotAirBalloonData.hotAirBalloonEnum = HotAirBalloonEnum::Open;
  std::string told;
  Subscriptions entrances(app.messages);
  entrances.Add(ProConst::MESSAGE_UPDATE_STAR_CHEST, [&] { told += "chest"; });
  entrances.Add(ProConst::MESSAGE_RACING_COMPETITION_COLLECT, [&] { told += "race "; });
  entrances.Add(ProConst::MESSAGE_HOT_AIR_BALLOON_COLLECT, [&] { told += "balloon "; });

  ReturnFrom(20);
  EXPECT_EQ(told, "balloon race chest");
  EXPECT_EQ(TimesSent("Message_Main_Icon_Services"), 3);
  EXPECT_EQ(Top(), "CommentUIForm");
}

TEST_F(BackOnTheMap, EachContestCallsOnlyItsOwnEntrance) {
  StartOnTheMap(21);
  const Topic<> entrances[] = {
      ProConst::MESSAGE_INDIVIDUAL_COMPETITION_Collect, ProConst::MESSAGE_INDIVIDUAL_COMPETITION_DOUBLING_Collect,
      ProConst::MESSAGE_RACING_COMPETITION_COLLECT, ProConst::MESSAGE_REGIMENTAL_WARFARE_COMPETITION_COLLECT,
      ProConst::MESSAGE_HOT_AIR_BALLOON_COLLECT};
  std::vector<std::string> called;
  Subscriptions listening(app.messages);
  for (const Topic<>& entrance : entrances) listening.Add(entrance, [&] { called.push_back(entrance.Name()); });

  const auto expectCall = [&](auto& state, const Topic<>& entrance) {
    called.clear();
    state = std::remove_reference_t<decltype(state)>::Open;
    ReturnFrom(20);
    state = {};
    EXPECT_THAT(called, ElementsAre(entrance.Name()));
  };
  expectCall(Get<IndividualCompetitionServices>().IndividualCompetitionData.individualCompetitionEnum, entrances[0]);
  expectCall(Get<DoublingIndividualCompetitionServices>().IndividualCompetitionData.individualCompetitionEnum,
             entrances[1]);
  expectCall(Get<RacingActivityServices>().m_RacingActivityData.racingActivityEnum, entrances[2]);
  expectCall(Get<RegimentalWarfareActivityServices>().m_RegimentalWarfareData.regimentalWarfareEnum, entrances[3]);
  expectCall(Get<HotAirBalloonScervices>().HotAirBalloonData.hotAirBalloonEnum, entrances[4]);
}

TEST_F(BackOnTheMap, TheCollectEventsEntranceHoldsUpTheRest) {
  StartOnTheMap(21);
  tests::SetCollectEvent(context, 1).test = 5;
  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, {});
  ReturnFrom(20);
  EXPECT_EQ(TimesSent("Message_Main_Icon_Services_end"), 0);
  Wait(3);
  EXPECT_EQ(TimesSent("Message_Main_Icon_Services_end"), 1);
}

TEST_F(BackOnTheMap, WonCoinsLandBeforeThePopUps) {
  StartOnTheMap(21);
  app.inventory.AddData(GameDataEnum::CION, 650, "test", /*sendMessage=*/false);
  ReturnFrom(20, 250);
  EXPECT_EQ(Top(), "RewardAnimationUIForm2");
  EXPECT_FALSE(Shows("CommentUIForm"));
  Wait(4);
  EXPECT_EQ(Top(), "CommentUIForm");
  EXPECT_EQ(TextOf("Top/Coins/Text"), "2650") << "with the coins that no shower has brought";
}

TEST_F(BackOnTheMap, BetweenMandatoryLevelsTheBlockEndsBehindTheHiddenMap) {
  StartOnTheMap(21);
  app.ui.CloseALLUIForms(false);
  Get<HomeScreenProcessServices>().StartProcess(true, 0, true);
  EXPECT_EQ(Top(), "OccludeUIForm");
  Wait(0.7);
  EXPECT_THAT(Forms(), testing::IsEmpty());
  EXPECT_EQ(TimesSent("Message_Main_Collect_Animation_Start"), 0);
}

TEST_F(BackOnTheMap, TheStreakChallengeComesBeforeTheMapAndBeforeTheRetry) {
  StartOnTheMap(21);
  auto& challenge = Get<MagmaActivityServices>();
  challenge.Open();
  challenge.Join();
  challenge.MagmaActivityData.level = 1;
  app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 8});
  Get<GuideMrg>().Init();
  ReturnFrom(20);
  EXPECT_EQ(Top(), "MagmaUIForm");
  EXPECT_EQ(TimesSent("Message_Main_EnterAnimation"), 0);
  Back();
  EXPECT_EQ(TimesSent("Message_Main_EnterAnimation"), 1);

  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, true);
  Get<HomeScreenProcessServices>().FailProcess(true);
  EXPECT_TRUE(Child("_BG2").Active());
  EXPECT_FALSE(Shows("LevelRestartUIForm"));
  Back();
  EXPECT_TRUE(Shows("LevelRestartUIForm"));
}

TEST_F(BackOnTheMap, AnUnknownPackDoesNotStopTheQueue) {
  StartOnTheMap(21);
  app.store.GetPreferences().SetText("Special_Gift_Bag",
                                     R"({"EndDateTime":"2030-01-01","specialGiftBagActivityStatus":1,"skin":7})");
  Get<GiftBagServices>().Init();
  app.store.SaveObjectData(ProConst::DATA_RECENTLY_RATE_US_LEVEL, 20);
  ReturnFrom(20);
  Wait(1);
  EXPECT_EQ(Top(), "LevelFrontUIForm");
  EXPECT_THAT(errors, testing::IsEmpty());
}

TEST_F(BackOnTheMap, ATeamRaceIsSettledWithItsGiftAndItsReport) {
  SetOnline();
  StartOnTheMap(21);
  Get<RacingActivityServices>().m_RacingActivityData = {.racingActivityNum = 4,
                                                        .sumItemCount = 9,
                                                        .level = 1,
                                                        .racingActivityEnum = RacingActivityEnum::Reward,
                                                        .teamMemberList = {{OwnPublicId(context), 5}, {"b", 0}},
                                                        .teamID = "T7"};
  std::string report;
  const auto listening = Get<Tracker>().tracked.On([&](const auto& name, const auto& details) {
    if (name == "settle_accounts_popup_club") report = engine::Join(details, " ");
  });
  ReturnFrom(21);
  EXPECT_EQ(report, "21 RacingActivityServices T7 4 9 120 1 -1 2 1 1");
  EXPECT_EQ(Saved("GameDataGold"), "2300");
  EXPECT_EQ(Top(), "RewardUIForm2");
}

TEST_F(BackOnTheMap, ASeasonThatEndsPopsUpAsSoonAsTheHomeFormIsOnTop) {
  StartOnTheMap(21);
  Back();
  tests::SetSeason(context, PassCheckServicesEnum::ActivityStart, 1);
  Wait(3);
  EXPECT_EQ(Top(), "GameQuitUIForm");
  Back();
  EXPECT_EQ(Top(), "PassCheckEndUIForm");
}

TEST_F(BackOnTheMap, ARestartEmptiesTheQueue) {
  ReturnFrom(20);
  ASSERT_TRUE(Get<PopUpServices>().IsPopUp());
  app.Afresh();
  EXPECT_FALSE(Get<PopUpServices>().IsPopUp());
}

TEST_F(BackOnTheMap, TheRateUsPromptReturnsUntilFiveStarsHaveReachedTheStore) {
  bool broken = false;
  platform.SetAgent(standins::DeviceUtility::kAgent, [&](std::string_view method, auto) {
    if (broken && method == "rateUs") throw std::runtime_error("no store");
    return engine::Platform::Value();
  });
  const auto answer = [&](const char* button) {
    ReturnFrom(20);
    if (Top() != "CommentUIForm") return false;
    Wait(0.3);
    Tap(button);
    Wait(1);
    app.ui.CloseUIForms("LevelFrontUIForm");
    return true;
  };
  ReturnFrom(21);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
  EXPECT_TRUE(answer("4star"));
  EXPECT_TRUE(answer("close"));
  broken = true;
  EXPECT_TRUE(answer("5star"));
  broken = false;
  EXPECT_TRUE(answer("5star"));
  EXPECT_EQ(Saved("DATA_RECENTLY_RATE_US_LEVEL"), "20");
  EXPECT_FALSE(answer("5star"));
}

TEST_F(BackOnTheMap, AfterTheLastLevelTheAvatarWalksToTheTrophyOnlyForACompetition) {
  WriteLevels(60);
  StartOnTheMap(61);
  const float onLastLevel = Child("Avatar").Position().y;
  ReturnFrom(59);
  Wait(1);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
  EXPECT_NEAR(Child("Avatar").Position().y, onLastLevel, 21);

  scene.clock.Skip(365 * 24 * 3600);  // into the competition's window
  Wait(2);
  ReturnFrom(59);
  Wait(1);
  Back();
  EXPECT_GT(Child("Avatar").Position().y, onLastLevel + 50);
  EXPECT_EQ(TextOf("CompetitionPlayText"), "Trophy level 1");
  const float trophysFoot = engine::ToScreen(Child("Level61/LvBtn")).y;
  EXPECT_GT(engine::ToScreen(Child("Level61/effect_guanka_anniu")).y, trophysFoot + 50) << "the glow is behind the cup";

  ReturnFrom(61);
  EXPECT_EQ(Top(), "OccludeUIForm");  // The cup is still being raised.
  Wait(1);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

}  // namespace
}  // namespace game
