#include "engine/ui/scroll_view.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "kit/events/ranking_row.h"
#include "standins/server/server.h"
#include "tests/features/events/event_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* kThursday = "2026-12-31T00:00:10";
constexpr const char* kReason = "IndividualCompetitionUIForm";

TEST(Offers, FollowTheWeekAndTheLevel) {
  const Lines monday{"MagmaStartUIForm", "HotAirBalloonStartUIForm", "IndividualCompetitionStartUIForm"};
  const Lines friday{"DoublingIndividualCompetitionStartUIForm", "MagmaStartUIForm"};
  const std::tuple<int, const char*, Lines> cases[] = {{64, kMonday, monday},
                                                       {64, kFriday, friday},
                                                       {64, "2031-06-02T12:00", monday},
                                                       {64, "2031-06-06T12:00", friday},
                                                       {41, kMonday, {}}};
  for (const auto& [level, date, forms] : cases) {
    EventApp game;
    game.Begin(level, date, EventApp::Line::Offline);
    EXPECT_EQ(game.BackUpTo(), forms) << level << " on " << date;
  }
}

TEST(Offers, ThatHaveWaitedPastTheEndAreLeftOut) {
  EventApp game;
  game.Begin(64, "2026-12-30T23:59:00", EventApp::Line::Offline);
  ASSERT_EQ(game.Top(), "MagmaStartUIForm");
  game.SleepUntil(kThursday);
  EXPECT_EQ(game.BackUpTo(), (Lines{"MagmaStartUIForm", "HotAirBalloonStartUIForm"}));
}

struct Crowns : EventTest {
  using State = IndividualCompetitionEnum;

  IndividualCompetitionServices& Service() const { return Get<IndividualCompetitionServices>(); }
  int Score(int level = 0) {
    const int before = Service().Record().crown;
    Win(level);
    BackUpTo();
    return Service().Record().crown - before;
  }
  void AddRivals(std::initializer_list<int> scores) {
    for (const int crowns : scores) Order(engine::Format(R"(member 2 {"name":"Rival","crown":{0}})", crowns));
  }
  std::string TapEntrance() { return Tap(Child("IndividualCompetitionEntrance").Need("_Entrance")), Settle(); }
};

TEST_F(Crowns, CountNewLevelsByTheirKind) {
  Begin(44, kMonday);
  BackUpTo();
  ASSERT_EQ(Service().GetState(), State::Open);
  EXPECT_EQ(TapEntrance(), "IndividualCompetitionStartUIForm") << "without a crown there is nothing to rank";
  BackUpTo();
  EXPECT_EQ(Score() + Score(), 3);
  EXPECT_EQ(Score(44), 0);
  while (Service().Record().crown < 7) Score();
  app.inventory.AddData(GameDataEnum::COLLECT_DOUBLE, 600, "test", true);
  EXPECT_EQ(Score(), 6);
  EXPECT_EQ(Tracked("crown_count_change").back(), "50 13 1");
}

TEST_F(Crowns, APlayerWhomTheServerForgotRejoinsWithTheSameCrowns) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  const int crowns = Service().Record().crown;
  Order("forget");
  LogIn();
  Wait(1);
  EXPECT_EQ(Service().GetState(), State::Open);
  EXPECT_EQ(Service().Record().crown, crowns);
  EXPECT_GT(Service().OwnRanking(), 0);
}

TEST_F(Crowns, BeforeTheJoinOnlyNewLevelsCountAndTheJoinTellsOfThem) {
  Begin(44, kMonday, Line::Offline);
  BackUpTo();
  EXPECT_EQ(Score(43), 0);
  const int crowns = Score();
  EXPECT_GT(crowns, 0);
  Tap(Child("IndividualCompetitionEntrance").Need("_Entrance"));
  EXPECT_EQ(Top(), "ErrorPromptUIForm");

  SetOnline();
  Restart();
  BackUpTo();
  Wait(45);
  ASSERT_EQ(Service().GetState(), State::Open);
  EXPECT_EQ(Service().GetPlaterData(Service().OwnRanking() - 1)->crown, crowns);
}

TEST_F(Crowns, ACompetitionThatWasNeverJoinedEndsWithoutAForm) {
  Begin(44, kMonday, Line::Offline);
  BackUpTo();
  Score();
  SleepUntil(kThursday);
  Restart();
  EXPECT_EQ(Top(), "MainUIForm");
  EXPECT_EQ(Service().GetState(), State::None);
}

TEST_F(Crowns, CrownsOfAWeekThatWasNeverJoinedDoNotCountInTheNext) {
  Begin(44, kMonday, Line::Offline);
  BackUpTo();
  HearTheTime(app.time.GetUtcDateTime());
  Score();
  SetOnline();
  SleepUntil("2027-01-04T12:00");
  Wait(45);
  EXPECT_EQ(Service().GetState(), State::None);
}

TEST_F(Crowns, AWinWithoutAConnectionIsSentBeforeTheFinalRanking) {
  Begin(44, kMonday);
  BackUpTo();
  AddRivals({1});
  SetOnline(false);
  Score();
  SleepUntil(kThursday);
  SetOnline();
  Restart();
  ASSERT_EQ(Top(), "IndividualCompetitionUIForm");
  EXPECT_EQ(TextOf("_CrownText"), "#1");
  EXPECT_GE(Requests("v2/saveDataToGroup").size(), 1u);
}

TEST_F(Crowns, AWrongDatePaysNoWeekTwice) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  SleepUntil(kThursday);
  Restart();
  Press("_Play");
  Wait(3);
  Tap({360, 100});
  BackUpTo();
  const int paid = CoinsFor(kReason);
  EXPECT_GT(paid, 0);
  scene.clock.Set({*engine::DateTime::FromIso("2026-12-29T12:00")});
  Restart();
  EXPECT_THAT(BackUpTo(), testing::Not(testing::Contains("IndividualCompetitionStartUIForm")));
  EXPECT_EQ(Service().GetState(), State::None);
}

TEST_F(Crowns, ACompetitionOfALaterYearBecomesThisWeeks) {
  Begin(44, "2027-12-27T12:00");
  BackUpTo();
  const int crowns = Score();
  Order(std::string("clock ") + kMonday);
  Restart();
  BackUpTo();
  EXPECT_EQ(Service().GetState(), State::Open);
  EXPECT_EQ(Service().Record().endDateTime, *engine::DateTime::FromIso("2026-12-31"));
  EXPECT_EQ(Service().GetPlaterData(Service().OwnRanking() - 1)->crown, crowns);
}

TEST_F(Crowns, AWrongDateEndsNoneThatWasNeverJoined) {
  Begin(44, kMonday, Line::Offline);
  BackUpTo();
  const int crowns = Score();
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  SleepUntil(kFriday);
  EXPECT_EQ(Service().GetState(), State::None);
  HearTheTime(truth);
  EXPECT_TRUE(Service().IsRunning());
  EXPECT_EQ(Service().Record().crown, crowns);
}

TEST_F(Crowns, PollTwentySecondsAfterEachReplyEvenAFailedOne) {
  Begin(44, kMonday);
  BackUpTo();
  Order("delay v3/queryGroup 5");
  Order("reply v3/queryGroup 1001 2");
  Wait(110);
  const std::vector<double> times = Requests("v3/queryGroup");
  ASSERT_EQ(times.size(), 4u);
  for (size_t i = 1; i < times.size(); ++i) EXPECT_NEAR(times[i] - times[i - 1], 25.5, 0.6);
}

TEST_F(Crowns, TheFinalRankIsPaidOnce) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  AddRivals({9});
  SleepUntil(kThursday);
  Restart();
  ASSERT_EQ(Top(), "IndividualCompetitionUIForm");
  EXPECT_EQ(TextOf("_CrownText"), "#2");
  Back();
  EXPECT_FALSE(Sees("_Close"));
  EXPECT_EQ(Press("_Play"), "RewardIndividualCompetitionUIForm");
  EXPECT_EQ(CoinsFor(kReason), 500);
  EXPECT_EQ(Service().GetState(), State::None) << "a kill during the show must not pay again";
  Wait(3);
  Tap({360, 100});
  EXPECT_THAT(BackUpTo(), IsEmpty());
  EXPECT_THAT(Tracked("settle_accounts_popup"), ElementsAre("45 1 2"));
}

TEST_F(Crowns, WithoutACrownNoResultComes) {
  Begin(44, kMonday);
  BackUpTo();
  SleepUntil(kThursday);
  Restart();
  EXPECT_EQ(Top(), "MainUIForm");
  EXPECT_EQ(Service().GetState(), State::None);
}

TEST_F(Crowns, UntilThereIsAResultNothingIsPaidOrEnded) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  ASSERT_EQ(TapEntrance(), "IndividualCompetitionUIForm");
  AddRivals({9});
  SetOnline(false);
  SleepUntil(kThursday);
  EXPECT_TRUE(Sees("NoResultYet") && !Sees("_Play"));
  EXPECT_EQ(Service().ClaimRankReward(/*announce=*/true), nullptr);
  EXPECT_EQ(Press("_Close"), "MainUIForm");
  Tap(Child("IndividualCompetitionEntrance").Need("_Entrance"));
  EXPECT_EQ(Top(), "ErrorPromptUIForm");
  SetOnline();
  Wait(21);
  ASSERT_EQ(TapEntrance(), "IndividualCompetitionUIForm");
  EXPECT_EQ(TextOf("_CrownText"), "#2");
}

TEST_F(Crowns, LeavingAPageThatDoesNotShowTheResultYetForfeitsNoPrize) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  ASSERT_EQ(TapEntrance(), "IndividualCompetitionUIForm");
  SetOnline(false);
  SleepUntil(kThursday);
  Service().IndividualCompetitionData.LastUpdate = true;  // as when the login is slower than the ranking
  EXPECT_EQ(Press("_Close"), "MainUIForm");
  ASSERT_EQ(TapEntrance(), "IndividualCompetitionUIForm");
  EXPECT_TRUE(Sees("_Play"));
}

TEST_F(Crowns, AFinalRankingThatTheServerRefusesIsAwaitedForADayAndOneOfASilentServerForever) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  AddRivals({2, 2, 2, 2, 2, 2, 2, 2, 2, 2});
  Wait(22);
  Order("reply v3/queryGroup 1001 99");
  SleepUntil(kThursday);
  Restart();
  EXPECT_EQ(Top(), "MainUIForm");
  SetOnline(false);
  SleepUntil("2027-01-01T00:00:10");
  Restart();
  EXPECT_EQ(Top(), "MainUIForm");
  SetOnline();
  Restart();
  ASSERT_EQ(Top(), "IndividualCompetitionUIForm");
  EXPECT_FALSE(Sees("_Play")) << "rank 11 has no gift";
  EXPECT_EQ(Press("_Close"), "MainUIForm");
  EXPECT_EQ(Service().GetState(), State::None);
}

TEST_F(Crowns, AGroupThatTheServerHasEmptiedIsSettledByWhatThePhoneHolds) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  const std::string id = Service().Record().groupId;
  network.EmbeddedServer().store.Set("group/" + id, R"({"terms":{"category":2},"id":")" + id + R"("})");
  SleepUntil("2027-01-01T00:00:10");
  Restart();
  ASSERT_EQ(Top(), "IndividualCompetitionUIForm");
  EXPECT_TRUE(Sees("_Play"));
}

TEST_F(Crowns, PlayingFromTheExplanationCountsAsSeeingTheResult) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  AddRivals({2, 2, 2, 2, 2, 2, 2, 2, 2, 2});
  SleepUntil(kThursday);
  Restart();
  ASSERT_EQ(Top(), "IndividualCompetitionUIForm");
  EXPECT_EQ(Press("_detailed"), "IndividualCompetitionStartUIForm");
  EXPECT_EQ(Press("_play"), "LevelFrontUIForm");
  EXPECT_EQ(Service().GetState(), State::None);
}

TEST_F(Crowns, NothingCoversWhatFollowsTheResultsExplanation) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  AddRivals({9, 9, 9, 9, 9, 9, 9, 9, 9, 9});
  Enter();
  SleepUntil(kThursday);
  WinIt();
  BackUpTo("IndividualCompetitionUIForm");
  EXPECT_EQ(Press("_detailed"), "IndividualCompetitionStartUIForm");
  Press("_Close");
  Wait(3);
  EXPECT_EQ(Top(), "IndividualCompetitionUIForm");
  Press("_detailed");
  Tap("_play");
  Wait(0.3);
  Enter();
  Wait(2);
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Crowns, ThePlayersRowIsPinnedUntilItScrollsIntoSight) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  ASSERT_EQ(TapEntrance(), "IndividualCompetitionUIForm");
  for (int rival = 0; rival < 14; ++rival) AddRivals({5});
  Wait(22);
  EXPECT_TRUE(Sees("Pinned"));
  EXPECT_EQ(Child("Pinned").Search("_RankTxt")->Need<engine::Text>().GetText(), "15");
  EXPECT_EQ(Press("_GiftBox"), "PreviewUIForm");
  Back();
  Child("_ScrollView").Need<engine::ScrollView>().SetVertical(0.5f);
  Wait(0.5);
  EXPECT_FALSE(Sees("Pinned"));
  for (const auto* row : Child("_ScrollView").All<RankingRow>()) {
    const int rank = engine::Parse<int>(row->object.Search("_RankTxt")->Need<engine::Text>().GetText()).value();
    EXPECT_EQ(row->object.Search("_GiftBox")->Active(), Service().RewardOf(rank) != nullptr) << rank;
  }
}

TEST_F(Crowns, HostileMembersNeitherBreakTheListNorStopThePoll) {
  Begin(44, kMonday);
  BackUpTo();
  Score();
  Order("member 2 {not json");
  Order(R"(member 2 {"crown":2147483647,"HeadName":"../x","name":")" + std::string(10000, 'W') + "\"}");
  Order(R"(member 2 {"crown":-2147483648})");
  Wait(45);
  EXPECT_EQ(Requests("v3/queryGroup").size(), 2u);
  EXPECT_EQ(Service().Record().fakePlayer.size(), 29u);
  EXPECT_EQ(Service().GetPlaterData(0)->HeadName, "head6");
  ASSERT_EQ(TapEntrance(), "IndividualCompetitionUIForm");
  for (engine::Text* text : Child("_SlideList").All<engine::Text>()) {
    if (!text->object.ActiveInTree()) continue;
    EXPECT_LE(text->PreferredWidth() * text->ShownSize() / text->FontSize(), text->GetRect().Width() + 1);
  }
}

TEST_F(Crowns, PlayingFromThePopUpAfterALevelLeavesNoBlock) {
  Begin(41, kMonday);
  ASSERT_EQ(Win(), "IndividualCompetitionStartUIForm");
  EXPECT_EQ(Press("_play"), "LevelFrontUIForm");
  EXPECT_THAT(BackUpTo(), IsEmpty());
  EXPECT_FALSE(OccludeUIForm::IsOcclude(context));
}

struct Multiplier : EventTest {
  using State = IndividualCompetitionEnum;

  DoublingIndividualCompetitionServices& Service() const { return Get<DoublingIndividualCompetitionServices>(); }
  int Score(int level = 0) {
    const int before = Service().Record().crown;
    Win(level);
    BackUpTo();
    return Service().Record().crown - before;
  }
};

TEST_F(Multiplier, GrowsWithEachNewWinAndFallsWithALoss) {
  Begin(57, kFriday);
  BackUpTo();
  EXPECT_THAT(Requests("v3/joinGroup"), IsEmpty());
  EXPECT_THAT((std::vector{Score(), Score(), Score(), Score(), Score(), Score()}), ElementsAre(1, 2, 3, 4, 5, 5));
  EXPECT_EQ(Requests("v3/joinGroup").size(), 1u);
  EXPECT_EQ(CoinsFor("DoublingIndividualJoinRewards"), 100);
  EXPECT_EQ(TextOf("_DoublingText"), "X5");

  Enter();
  Wait(3);
  Back();
  Wait(0.5);
  Press("_Play");
  Press("_Play");
  ASSERT_TRUE(Sees("_DoublingIndividualQuit"));
  EXPECT_EQ(Press("_Play"), "LevelQuitUIForm") << "the strip is still falling";
  Wait(1);
  EXPECT_EQ(Settle(), "LevelRestartUIForm");
  EXPECT_EQ(Score(), 1);
}

TEST_F(Multiplier, JoiningTwiceBringsOneGift) {
  Begin(57, kFriday);
  BackUpTo();
  Score();
  ASSERT_EQ(CoinsFor("DoublingIndividualJoinRewards"), 100);
  Order("forget");
  LogIn();
  Wait(1);
  Score();
  EXPECT_EQ(Service().GetState(), State::Open);
  EXPECT_FALSE(Service().JoinRewards());
  EXPECT_EQ(CoinsFor("DoublingIndividualJoinRewards"), 100);
}

TEST_F(Multiplier, AReplayBreaksTheStreakAndDoubleCollectingDoublesOnlyTheCount) {
  Begin(57, kFriday);
  BackUpTo();
  EXPECT_THAT((std::vector{Score(), Score(), Score(57), Score()}), ElementsAre(1, 2, 0, 1));
  app.inventory.AddData(GameDataEnum::COLLECT_DOUBLE, 600, "test", true);
  EXPECT_EQ(Score(), 4);
  EXPECT_EQ(Service().CrownNum(), 2);
}

TEST_F(Multiplier, AFailedJoinIsRepeatedAtTheStartOnlyWithTwoCrowns) {
  WriteAsset("tables/DoublingIndividualCompetition_Doubling.tsv", "id\tMultiple\n");
  Begin(57, kFriday);
  BackUpTo();
  Order("reply v3/joinGroup 1001 2");
  EXPECT_EQ(Score(), 1);
  Restart();
  EXPECT_EQ(Requests("v3/joinGroup").size(), 1u);
  EXPECT_EQ(Score(), 1) << "an empty schedule";
  Restart();
  EXPECT_EQ(Service().GetState(), State::Open);
}

TEST_F(Multiplier, CrownsWonInAFlightTakePartAfterTheLanding) {
  Begin(57, kFriday);
  BackUpTo();
  SetOnline(false);
  Score();
  Score();
  SetOnline();
  Wait(21);
  EXPECT_EQ(Service().GetState(), State::Open);
  Order(R"(member 4 {"name":"Rival","crown":9})");
  Press("DoublingIndividualCompetitionEntrance/_Entrance");
  EXPECT_EQ(Service().OwnRanking(), 2) << "the page asks for the present ranking";
}

TEST_F(Multiplier, TheResultCanStillBeClaimedAfterTheExplanation) {
  Begin(57, kFriday);
  BackUpTo();
  Score();
  SleepUntil("2027-01-04T00:00:10");
  Restart();
  ASSERT_EQ(Top(), "DoublingIndividualCompetitionUIForm");
  Wait(0.5);
  EXPECT_EQ(Press("_detailed"), "DoublingIndividualTutorialUIForm");
  EXPECT_EQ(Press("_Btn"), "DoublingIndividualCompetitionUIForm");
  Press("_Play");
  Wait(3);
  Tap({360, 100});
  EXPECT_EQ(CoinsFor(kReason), 800);
  EXPECT_THAT(BackUpTo(), ElementsAre("HotAirBalloonStartUIForm", "IndividualCompetitionStartUIForm"));
}

TEST_F(Multiplier, ALevelBegunFromThePopUpLiftsTheBlock) {
  Begin(56, kFriday);
  ASSERT_EQ(Win(), "DoublingIndividualCompetitionStartUIForm");
  EXPECT_EQ(Press("_play"), "LevelFrontUIForm");
  Enter();
  EXPECT_FALSE(OccludeUIForm::IsOcclude(context));
  GiveUp();
  BackUpTo();
  SleepUntil("2027-01-04T00:00:10");
  EXPECT_EQ(Service().GetState(), State::None) << "never joined, so there is no result";
  EXPECT_THAT(Tracked("settle_accounts_popup"), IsEmpty());
}

}  // namespace
}  // namespace game
