#include "features/balloon/hot_air_balloon_item.h"
#include "features/balloon/names.h"
#include "features/balloon/racer_view.h"
#include "tests/features/events/event_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* kStart = "HotAirBalloonStartUIForm";
constexpr const char* kRace = "HotAirBalloonUIForm";
constexpr const char* kAfterTheWindow = "2027-01-01T00:00:10";
constexpr const char* kDefeat = "No prize this time. Keep at it!";
constexpr const char* kFailure = "That didn't work. Try again later.";

struct Balloons : EventTest {
  using State = HotAirBalloonEnum;

  HotAirBalloonScervices& Race() const { return Get<HotAirBalloonScervices>(); }
  const HotAirBalloonData& Record() const { return Race().GetHotAirBalloonData(); }
  void JoinTheRace() {
    Begin(48, kMonday);
    BackUpTo(kStart);
    ASSERT_EQ(Press("_play"), kRace);
    BackUpTo();
  }
  void WinTheStage() {
    for (int win = 0; win < 2; ++win) {
      Win();
      BackUpTo();
    }
    ASSERT_EQ(Win(), kRace);
    Wait(2);
  }
  void RivalHas(int streak, const char* since) {
    Order(engine::Format(R"(member 3 {"HotAirBalloonLevel":{0},"HotAirBalloonDateTime":"{1}"})", streak, since));
  }
  std::string TapEntrance() { return Tap(Child("HotAirBalloonEntrance").Need("_Entrance")), Settle(); }
  std::vector<engine::Object*> Shown(std::string_view part) const {
    std::vector<engine::Object*> shown;
    for (auto* lane : Child("Lanes").All<HotAirBalloonItem>()) {
      if (lane->object.Search(part)->ActiveInTree()) shown.push_back(lane->object.Search(part));
    }
    return shown;
  }
  int SentStreak() const { return Record().PersonHotAirBalloonData.Find(OwnPublicId(context))->HotAirBalloonLevel; }
  std::string PromptedText() const {
    return app.ui.CurrentShowUIFormsTop()->object.All<engine::Text>().at(0)->GetText();
  }
};

TEST_F(Balloons, ThreeNewWinsPayFromTheLaneAndTheNextStageAsksForFour) {
  JoinTheRace();
  EXPECT_THAT(Tracked("join_hotair_balloon"), ElementsAre("48 0 1"));
  Win(47);
  BackUpTo();
  EXPECT_EQ(Record().HotAirBalloonLevel, 0) << "a replay";
  WinTheStage();
  Tap(*Shown("_Claim").at(0));
  EXPECT_EQ(CoinsFor("HotAirBalloon"), 150);
  EXPECT_TRUE(Race().Is(State::None)) << "a kill during the show must not pay again";
  ASSERT_EQ(Settle(), kStart);
  EXPECT_EQ(TextOf("_Text"), "Be the first to beat 4 new levels in a row.");
  Press("_play");
  EXPECT_EQ(Race().Target(), 4);
  EXPECT_THAT(Tracked("settle_hotair_balloon"), ElementsAre("51 0 1"));
}

TEST_F(Balloons, APlayerWhomTheServerForgotMayJoinAgain) {
  JoinTheRace();
  Order("forget");
  LogIn();
  Wait(1);
  EXPECT_TRUE(Race().Is(State::NotJoined) && Record().PersonHotAirBalloonData.empty());
  OpenFront();
  EXPECT_EQ(Press("_Join"), kRace);
}

TEST_F(Balloons, ThePreLevelPanelJoinsShowsAndPays) {
  Begin(48, kMonday);
  BackUpTo();
  OpenFront();
  Order("delay v3/joinGroup 1");
  Tap("_Join");
  EXPECT_EQ(Top(), "GlobalLoadingUIForm");
  Wait(1.5);
  EXPECT_EQ(Settle(), kRace);
  EXPECT_EQ(Press("_Introduce"), "HotAirBalloonTutorialUIForm");
  EXPECT_EQ(Press("_Btn"), kRace);
  ASSERT_EQ(Press("_Close"), "LevelFrontUIForm");
  EXPECT_EQ(TextOf("_Level"), "0/3");
  WinTheStage();
  EXPECT_THAT(BackUpTo(), ElementsAre(kRace)) << "it pops up once";
  OpenFront();
  EXPECT_EQ(Press("_Receive"), kStart);
  EXPECT_EQ(CoinsFor("HotAirBalloon"), 150);
  EXPECT_EQ(Record().Stage, 1);
}

TEST_F(Balloons, ARivalWhoIsFirstEndsTheStageOnceWhoeverShowsIt) {
  JoinTheRace();
  for (const size_t stage : {1, 2, 3}) {
    SCOPED_TRACE(stage);
    const std::string group = Record().groupId;
    RivalHas(3, "2026-12-28T12:00:01Z");
    if (stage == 3) {  // The page has been left by the time of the reply.
      Order("delay v3/queryGroup 1");
      TapEntrance();
      Back();
      Wait(1);
      Order("delay v3/queryGroup 0");
    }
    ASSERT_EQ(stage == 1 ? TapEntrance() : stage == 2 ? Win() : Settle(), kRace);
    Wait(2);
    ASSERT_EQ(Top(), kStart);
    EXPECT_EQ(Tracked("settle_hotair_balloon").size(), stage);
    Press("_play");
    BackUpTo();
    EXPECT_EQ(Record().Stage, 0);
    EXPECT_NE(Record().groupId, group);
  }
  EXPECT_EQ(CoinsFor("HotAirBalloon"), 0);
}

TEST_F(Balloons, ALaneShowsTheNameThatItsRacerHasNow) {
  JoinTheRace();
  Order(R"(member 3 {"UserNickName":"WmVsbWE="})");
  ASSERT_EQ(TapEntrance(), kRace);
  Lines texts;
  for (const engine::Text* text : Child("Lanes").All<engine::Text>()) texts.push_back(text->GetText());
  EXPECT_THAT(texts, testing::Contains("Zelma"));
}

TEST_F(Balloons, ARivalRisesOnlyOnce) {
  JoinTheRace();
  RivalHas(2, "2026-12-28T12:00:01Z");
  TapEntrance();
  BackUpTo();
  Order("delay v3/queryGroup 9");
  TapEntrance();
  EXPECT_EQ(Shown("_LevelObj").size(), 1u);
}

TEST_F(Balloons, OfTwoAtTheTargetOnlyTheFirstCounts) {
  for (const bool playerFirst : {true, false}) {
    if (playerFirst) JoinTheRace();
    for (int win = 1; win < Race().Target(); ++win) {
      Win();
      BackUpTo();
    }
    // The group takes the last win, but its answer never arrives.
    Enter();
    Order("delay v2/saveDataToGroup 100");
    WinIt();
    BackUpTo();
    RivalHas(Race().Target(), playerFirst ? "2026-12-29T00:00:00Z" : "2026-12-28T00:00:00Z");
    Order("delay v2/saveDataToGroup 0");
    ASSERT_EQ(TapEntrance(), kRace);
    Wait(1);
    EXPECT_EQ(Shown("_Claim").size(), playerFirst ? 1u : 0u);
    EXPECT_EQ(Shown("_Claim2").size(), playerFirst ? 0u : 1u);
    Wait(1);
    if (playerFirst) Tap(*Shown("_Claim").at(0));
    ASSERT_EQ(Settle(), kStart);
    Press("_play");
    BackUpTo();
  }
  EXPECT_EQ(CoinsFor("HotAirBalloon"), 150);
}

TEST_F(Balloons, ALossOrALevelLeftOpenSendsNoStreak) {
  JoinTheRace();
  Win();
  BackUpTo();
  EXPECT_EQ(SentStreak(), 1);
  Enter();
  GiveUp();
  EXPECT_EQ(SentStreak(), 0);
  Win();
  BackUpTo();
  Enter();
  Restart();
  EXPECT_EQ(SentStreak(), 0);
}

TEST_F(Balloons, AStreakThatWinsWithoutAConnectionOutlastsTheNextLoss) {
  JoinTheRace();
  SetOnline(false);
  for (int win = 0; win < 3; ++win) {
    Win();
    BackUpTo();
  }
  Enter();
  GiveUp();
  BackUpTo();
  SetOnline();
  ASSERT_EQ(TapEntrance(), kRace);
  EXPECT_TRUE(Race().AwaitsClaim());
}

TEST_F(Balloons, AStageThatIsWonInAFlightIsDecidedAfterTheLanding) {
  JoinTheRace();
  SetOnline(false);
  for (int win = 0; win < 3; ++win) {
    Win();
    BackUpTo();
  }
  SetOnline();
  Wait(21);
  EXPECT_EQ(Settle(), kRace);
  EXPECT_TRUE(Race().AwaitsClaim());
}

TEST_F(Balloons, AStreakIsSentAgainEvenIfTheGroupHasNotListedThePlayerYet) {
  JoinTheRace();
  HotAirBalloonData race = Record();
  race.PersonHotAirBalloonData.clear();
  context.store.SaveObjectData(ProConst::DATA_HOT_AIR_BALLOON, race);
  Order("reply v3/queryGroup 500 99");
  Restart();
  Win();
  Order("reply v3/queryGroup 500 0");
  Wait(21);
  EXPECT_FALSE(Record().PersonHotAirBalloonData.empty());
}

TEST_F(Balloons, AWonReplaySendsTheStreakThatTheGroupHasNotHeardOf) {
  JoinTheRace();
  SetOnline(false);
  Win();
  BackUpTo();
  Enter(47);
  SetOnline();
  Wait(21);
  EXPECT_EQ(SentStreak(), 0);
  WinIt();
  EXPECT_EQ(SentStreak(), 1);
}

TEST_F(Balloons, AStreakThatWinsWithoutAConnectionCountsEvenAfterTheWindow) {
  JoinTheRace();
  SetOnline(false);
  for (int win = 0; win < 3; ++win) {
    Win();
    BackUpTo();
  }
  SleepUntil(kAfterTheWindow);
  Enter();
  GiveUp();
  BackUpTo();
  ASSERT_EQ(TapEntrance(), kRace);
  EXPECT_NE(TextOf("_Subtitle"), kDefeat) << "nobody knows yet";
  SetOnline();
  Wait(21);
  EXPECT_TRUE(Race().AwaitsClaim());
}

TEST_F(Balloons, ASlowServersAnswerToAJoinCounts) {
  Begin(48, kMonday);
  BackUpTo(kStart);
  Order("delay v3/joinGroup 4");
  Tap("_play");
  Wait(3.7);
  EXPECT_TRUE(Sees("_GlobalLoading"));
  Wait(0.6);
  EXPECT_EQ(Settle(), kRace);
}

TEST_F(Balloons, ASlowJoinThatIsAskedForTwiceSucceedsTwice) {
  Begin(48, kMonday);
  BackUpTo(kStart);
  Order("delay v3/joinGroup 9");
  Tap("_play");
  BackUpTo();
  OpenFront();
  Tap("_Join");
  Wait(9.5);
  EXPECT_EQ(Settle(), kRace);
}

TEST_F(Balloons, AJoinAnsweredWithAnUnknownStageFails) {
  Begin(48, kMonday);
  BackUpTo(kStart);
  Race().HotAirBalloonData.Stage = HotAirBalloonData::kStages;  // The server answers with the stage that it was sent.
  Tap("_play");
  Wait(0.3);
  EXPECT_EQ(PromptedText(), kFailure);
  EXPECT_TRUE(Race().Is(State::NotJoined));
}

TEST_F(Balloons, AJoinWithoutAUserFailsAndTheWindowsEndTakesTheOfferAway) {
  Begin(48, kMonday, Line::Offline);
  BackUpTo(kStart);
  Tap("_play");
  EXPECT_EQ(PromptedText(), kFailure);
  BackUpTo();
  SleepUntil(kAfterTheWindow);
  EXPECT_THAT(Tracked("settle_hotair_balloon"), ElementsAre("48 0 1"));
  EXPECT_FALSE(Sees("HotAirBalloonEntrance"));
}

TEST_F(Balloons, AWonStageMustBeClaimedAfterTheWindowAndTheNextStartsAfresh) {
  JoinTheRace();
  WinTheStage();
  BackUpTo();
  SleepUntil(kAfterTheWindow);
  ASSERT_EQ(Settle(), kRace);
  Back();
  EXPECT_FALSE(Sees("_Close"));
  Tap(*Shown("_Claim").at(0));
  EXPECT_THAT(BackUpTo(), IsEmpty());
  EXPECT_EQ(CoinsFor("HotAirBalloon"), 150);
  SleepUntil("2027-01-04T00:00:10");
  Restart();
  BackUpTo(kStart);
  EXPECT_EQ(Record().Stage, 0);
}

TEST_F(Balloons, AStagePaidWhileItsPopUpWaitedIsNotShownAgain) {
  Begin(57, kMonday);
  BackUpTo(kStart);
  Press("_play");
  BackUpTo();
  WinTheStage();
  BackUpTo();
  app.ui.CloseALLUIForms(false);
  SleepUntil(kAfterTheWindow);
  Restart();
  BackUpTo("DoublingIndividualCompetitionStartUIForm");
  ASSERT_EQ(Press("_play"), "LevelFrontUIForm");
  Press("_Receive");
  EXPECT_THAT(BackUpTo("IndividualCompetitionUIForm"), testing::Not(testing::Contains(kRace)));
  EXPECT_EQ(CoinsFor("HotAirBalloon"), 150);
}

TEST_F(Balloons, AnUndecidedStageIsLostWithItsWindowAndShownOnce) {
  enum Shown { Map, Page, Explanation };
  const std::tuple<Shown, const char*, const char*> cases[] = {
      {Map, kMonday, kAfterTheWindow},
      {Page, "2027-01-07T12:00", "2027-01-08T00:00:10"},
      {Explanation, "2027-01-14T12:00", "2027-01-15T00:00:10"}};
  for (const auto& [shown, start, end] : cases) {
    SCOPED_TRACE(end);
    if (shown == Map) {
      JoinTheRace();
    } else {
      SleepUntil(start);
      Restart();
      BackUpTo(kStart);
      ASSERT_EQ(Press("_play"), kRace);
    }
    if (shown == Explanation) Press("_Introduce");
    SetOnline(shown != Map);
    SleepUntil(end);
    if (shown == Map) {
      SetOnline();
      Wait(21);
    }
    if (shown == Explanation) Press("_Btn");
    ASSERT_EQ(Settle(), kRace);
    EXPECT_EQ(TextOf("_Subtitle"), kDefeat);
    EXPECT_EQ(Press("_Close"), "MainUIForm");
    EXPECT_TRUE(Race().Is(State::None));
  }
}

TEST_F(Balloons, NoStageFollowsWithoutNewLevels) {
  JoinTheRace();
  WinTheStage();
  context.hooks.hasNewLevels = [] { return false; };
  Tap(*Shown("_Claim").at(0));
  EXPECT_EQ(Settle(), "MainUIForm");
  EXPECT_EQ(CoinsFor("HotAirBalloon"), 150);
}

TEST_F(Balloons, ARaceThatTheServerNoLongerHasEndsADayAfterItsWindow) {
  JoinTheRace();
  Order("reply v3/queryGroup 200 99");  // without any members
  SleepUntil("2027-01-01T12:00");
  Restart();
  EXPECT_TRUE(Race().Is(State::Query));
  SleepUntil("2027-01-04T12:00");
  EXPECT_THAT(BackUpTo(), testing::Contains(kRace));
  EXPECT_TRUE(Race().IsOpen());
}

TEST_F(Balloons, AWrongDateNeitherEndsARaceNorHoldsOneOfALaterYear) {
  JoinTheRace();
  Win();
  BackUpTo();
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  SetOnline(false);
  SleepUntil("2027-02-10T12:00");
  SetOnline();
  HearTheTime(truth);
  EXPECT_TRUE(Race().Is(State::Open));
  EXPECT_EQ(Race().Result(), HotAirBalloonResultEnum::None);
  EXPECT_EQ(Record().HotAirBalloonLevel, 1);

  SleepUntil("2028-02-09T12:00");
  BackUpTo();
  Race().Open();
  EXPECT_FALSE(Race().IsOpen());
  HearTheTime(truth);
  EXPECT_TRUE(Race().IsOpen());
}

TEST_F(Balloons, TheServersFastestRivalArrivesWithinTwentyToSixtyMinutes) {
  JoinTheRace();
  Order("others on");
  SleepUntil("2026-12-28T12:19");
  TapEntrance();
  Wait(2);
  EXPECT_EQ(Shown("_BG").size(), 5u);
  EXPECT_TRUE(Race().Is(State::Open));
  BackUpTo();
  SleepUntil("2026-12-28T13:01");
  TapEntrance();
  EXPECT_EQ(TextOf("_Subtitle"), kDefeat);
}

TEST_F(Balloons, WithoutACycleTheRaceNeverOpens) {
  WriteAsset("tables/HotAirBalloonActivity_common.tsv",
             "id\tNum\nstartLevel\t1\nstartTime\t5\nendTime\t5\nintervalPeriod\t0\n");
  Begin(41, kMonday, Line::Offline);
  EXPECT_FALSE(Race().IsOpen());
}

TEST(BalloonLanes, ThePlayerAlwaysHasOne) {
  const Racers racers{{"a", {}}, {"b", {}}, {"me", {}}};
  EXPECT_THAT(LaneKeys(racers, "me", 2), ElementsAre("a", "me"));
  EXPECT_THAT(LaneKeys(racers, "a", 2), ElementsAre("a", "b"));
  EXPECT_THAT(LaneKeys(racers, "absent", 5), ElementsAre("a", "b", "me", "absent"));
}

}  // namespace
}  // namespace game
