#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "data/temporary_data.h"
#include "engine/ui/inspect.h"
#include "features/trophy/competition_services.h"
#include "features/trophy/competition_ui_form.h"
#include "tests/features/events/event_app.h"
#include "tests/support/without_competitions.h"

namespace game {
namespace {

constexpr const char* kRanking = "CompetitionUIForm";
constexpr const char* kAfterTheEnd = "2027-03-15T00:00:10";

struct Trophies : EventTest {
  Trophies() { tests::WithoutCompetitions(*this); }
  CompetitionServices& Service() const { return Get<CompetitionServices>(); }
  // Returns the level that was played.
  int WinAStage() {
    Press("CompetitionPlay");
    Enter();
    const int played = app.tables.Get<CompetitionLevel::Sheet1>(app.temporary.InClearanceLevel)->level;
    WinIt();
    BackUpTo();
    return played;
  }
};

TEST_F(Trophies, TheMapsLastLevelOpensItAndItsLevelsComeInTurn) {
  Begin(kLevels, kMonday);
  ASSERT_EQ(Win(), "CompetitionStartUIForm");
  EXPECT_EQ(Press("_Play"), "MainUIForm");
  EXPECT_EQ(Service().competitionServicesData.trophy, 0);
  EXPECT_EQ(WinAStage(), 90001);
  EXPECT_EQ(WinAStage(), 90002);
  const int last = app.tables.GetCount<CompetitionLevel::Sheet1>();
  Service().SetLevel(last);
  EXPECT_EQ(WinAStage(), 90000 + last);
  EXPECT_EQ(WinAStage(), 90001);
  Win(kLevels);
  BackUpTo();
  EXPECT_EQ(Service().competitionServicesData.trophy, 4);
  EXPECT_EQ(TextOf("CompetitionPlayText"), engine::Format("Trophy level {0}", last + 2));
  EXPECT_EQ(TextOf("CompetitionRankText"), "Rank #1");
  app.language.UpdateLauguageCache(LanguageType::FR);
  EXPECT_EQ(TextOf("CompetitionPlayText"), engine::Format("Niveau trophée {0}", last + 2));
}

TEST_F(Trophies, AClaimThatFailedIsOfferedAgainOnceThereIsAConnection) {
  Begin(kLevels + 1, kMonday);
  BackUpTo();
  WinAStage();
  SleepUntil(kAfterTheEnd);
  SetOnline(false);
  Press("_Receive");
  EXPECT_EQ(Press("_Close"), "MainUIForm");
  Wait(25);
  EXPECT_EQ(Settle(), "MainUIForm");
  SetOnline();
  Wait(21);
  EXPECT_EQ(Settle(), kRanking);
}

TEST_F(Trophies, AClaimThatFailsCanBeLeftAndIsPaidLaterWithAllTrophies) {
  Begin(kLevels + 1, kMonday);
  BackUpTo();
  WinAStage();
  for (int rival = 0; rival < 3; ++rival) Order(R"(member 0 {"Name":"Rival","trophy":2})");
  SetOnline(false);
  WinAStage();
  WinAStage();
  EXPECT_EQ(Service().GetRank(), 1);

  ASSERT_EQ(Press("CompetitionRank"), kRanking);
  Back();
  SleepUntil(kAfterTheEnd);
  EXPECT_FALSE(Sees("_Close") || Sees("_Explicit"));
  EXPECT_EQ(Press("_Receive"), kRanking);
  EXPECT_EQ(Press("_Close"), "MainUIForm");
  EXPECT_EQ(Win(kLevels), kRanking) << "it is still due after a level";
  EXPECT_EQ(CoinsFor(kRanking), 0);

  Order(R"(member 0 {"Name":"Zelma","trophy":2})");
  Order("reply v2/saveDataToGroup 1001 99");
  SetOnline();
  Wait(21);
  Lines texts;
  for (const engine::Text* text : engine::VisibleTexts(Child("List"))) texts.push_back(text->GetText());
  EXPECT_THAT(texts, testing::Contains("Zelma")) << "the page follows";
  Order("delay v3/queryGroup 1");
  Tap("_Receive");
  EXPECT_EQ(Top(), "GlobalLoadingUIForm");
  Tap("_Receive");
  Wait(1.5);
  EXPECT_EQ(Settle(), "MainUIForm");
  EXPECT_EQ(CoinsFor(kRanking), 15000) << "those that were won offline count, though the group refuses them";
  Restart();
  EXPECT_EQ(Top(), "MainUIForm");
}

TEST_F(Trophies, TheNextOneBeginsOnceThePrizeIsClaimed) {
  Begin(kLevels + 1, kMonday);
  BackUpTo();
  WinAStage();
  Service().EndNow();
  SleepUntil("2026-12-28T13:00");
  Restart();
  ASSERT_EQ(Top(), kRanking);
  EXPECT_EQ(Press("_Receive"), "CompetitionStartUIForm");
  EXPECT_EQ(app.store.GetObjectData<int>("Competitiontrophy"), 0) << "others would see the last one's trophies";
}

TEST_F(Trophies, AWrongDateBringsNoPrizeForward) {
  Begin(kLevels + 1, kMonday);
  BackUpTo();
  WinAStage();
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  SleepUntil(kAfterTheEnd);
  ASSERT_TRUE(Service().IsEnd());
  HearTheTime(truth);
  EXPECT_TRUE(Service().IsShow());
  EXPECT_EQ(Press("_Close"), "MainUIForm");
  EXPECT_EQ(WinAStage(), 90002);
  SleepUntil("2027-05-31T00:00:10");
  EXPECT_TRUE(Service().IsEnd());
}

TEST_F(Trophies, AGroupThatTheServerNoLongerHasIsSettledByWhatThePhoneHolds) {
  Begin(kLevels + 1, kMonday);
  BackUpTo();
  WinAStage();
  SleepUntil("2027-03-17T00:00:10");
  Restart();
  ASSERT_EQ(Top(), kRanking);
  Order("reply v3/queryGroup 1001 9");
  Press("_Receive");
  EXPECT_EQ(CoinsFor(kRanking), 15000);
  EXPECT_EQ(Service().GetGroupType(), GroupType::None);
}

TEST_F(Trophies, WithoutAGroupThereIsNoResult) {
  Begin(kLevels + 1, kMonday, Line::Offline);
  BackUpTo();
  WinAStage();
  EXPECT_EQ(Press("CompetitionRank"), kRanking);
  EXPECT_TRUE(Sees("_NoNetwork"));
  Press("_Close");
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  SleepUntil(kAfterTheEnd);
  EXPECT_EQ(Settle(), "MainUIForm");
  EXPECT_EQ(Service().GetGroupType(), GroupType::None);
  EXPECT_FALSE(Service().IsOpen());
  HearTheTime(truth);
  EXPECT_EQ(Service().competitionServicesData.trophy, 1) << "it was the date that was wrong";
}

TEST_F(Trophies, AFailedJoinIsRepeatedAndTenWinsADayReachTheFirstTen) {
  network.Order("", "reply v3/joinGroup 1001");
  Begin(kLevels + 1, kMonday);
  BackUpTo();
  Order("others on");
  Service().competitionServicesData.trophy = 75;  // ten a day for seven and a half days
  Press("CompetitionRank");
  Wait(22);
  EXPECT_GT(Child("List").All<CompetitionItem>().size(), 1) << "the open ranking follows";
  EXPECT_EQ(Requests("v3/joinGroup").size(), 2u);
  EXPECT_EQ(Service().competitionServicesData.memberInfoDict.size(), 30u);
  EXPECT_THAT(Service().GetRank(), testing::AllOf(testing::Gt(1), testing::Le(10)));
  EXPECT_EQ(TextOf("CompetitionRankText"), engine::Format("Rank #{0}", Service().GetRank()))
      << "the map's tile follows";
}

}  // namespace
}  // namespace game
