#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "account/identity/server_service.h"
#include "data/eliminate_data.h"
#include "engine/ui/image.h"
#include "features/race/names.h"
#include "features/race/racing_activity_services.h"
#include "features/race/racing_box.h"
#include "features/race/racing_ui_form.h"
#include "features/teams/forms/changing_clubs_ui_form.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "tests/features/social/team_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using enum LevelBtnEnum;

constexpr double kDay = 24 * 3600;

// It begins on a Monday at noon.
struct TeamEvent : tests::TeamApp, testing::Test {
  void Win(LevelBtnEnum kind, bool isNew = true) {
    EliminateData win;
    win.Type = kind;
    win.ClearanceNewLevel = isNew;
    app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, win);
  }
  void Leave() {
    Teams().TeamLeave([](bool) {});
    Wait(1);
  }
  // Sets the date on the phone and on the server.
  void SetDate(engine::UtcTime date) {
    scene.clock.Set(date);
    context.time.SetServerTime({engine::AddSeconds<engine::DateTime>(date, kServerZoneSeconds)});
    Wait(2);
  }
};

struct Race : TeamEvent {
  Race() {
    StartOnline(70);
    Join("Early Birds");
    Skip(2.6 * kDay);
    Service().OpenActivity();
    Wait(1);
  }
  RacingActivityServices& Service() const { return Get<RacingActivityServices>(); }
  const RacingActivityData& Data() const { return Service().GetRacingActivityData(); }
  int Confirmed() { return Wait(1), Service().QueryMessage(), Wait(1), Service().ConfirmedPoints(); }
};

TEST_F(Race, ANewLevelBringsPointsByItsKind) {
  std::vector<int> earned;
  for (const auto& [kind, isNew] :
       {std::pair{Normal, true}, {Hard, true}, {SuperHard, true}, {Normal, false}, {GoldLevels, true}}) {
    Win(kind, isNew);
    earned.push_back(Service().CrownNum());
    Wait(1);
  }
  EXPECT_THAT(earned, ElementsAre(1, 2, 3, 0, 1));
  EXPECT_EQ(Confirmed(), 7);
}

TEST_F(Race, PointsWonDuringAnUploadOrOfflineAreCountedOnce) {
  Order("delay v2/userSaveData 3");
  Win(Hard);
  Wait(1);
  Win(SuperHard);
  Wait(8);
  Order("delay v2/userSaveData 0");
  EXPECT_EQ(Confirmed(), 5);
  SetOnline(false);
  Win(Normal);
  Wait(1);
  EXPECT_EQ(Data().notUploaded, 1);
  SetOnline();
  Win(Normal);
  EXPECT_EQ(Confirmed(), 7);
  EXPECT_EQ(Data().notUploaded, 0);
}

TEST_F(Race, PointsWhoseReplyWasLostAreSentOnceEvenBesideThoseOfAnotherPhone) {
  const UserData ofAnotherPhone{{"RacingActivityDataNum", engine::JsonValue::Parse("4")}};
  Get<ServerService>().UserSaveData(ofAnotherPhone, /*isUserData=*/true, /*SaveObjectData=*/false, nullptr);
  Wait(1);
  Order("lose v2/userSaveData 9");
  Win(Hard);
  Wait(4);
  Order("lose v2/userSaveData 0");
  EXPECT_EQ(Data().notUploaded, 2);
  Service().Init();  // the next start
  Win(Normal);
  Wait(2);
  EXPECT_EQ(Confirmed(), 7);
  EXPECT_EQ(Data().notUploaded, 0);
}

TEST_F(Race, WhatAnEarlierVersionHasSentWithoutAReplyCountsOnce) {
  Order("lose v2/userSaveData 9");
  Win(Hard);
  Wait(4);
  Order("lose v2/userSaveData 0");
  auto record = app.store.GetObjectData<engine::JsonValue>(ProConst::DATA_RACING_ACTIVITY_DATA);
  ASSERT_EQ((*record).erase("unsent"), 1);
  app.store.SaveObjectData(ProConst::DATA_RACING_ACTIVITY_DATA, record);
  Service().Init();
  Win(Normal);
  Wait(2);
  EXPECT_EQ(Confirmed(), 3);
}

TEST_F(Race, APointWonInAFlightReachesTheTeamWithoutAnotherWin) {
  SetOnline(false);
  Win(Normal);
  Wait(1);
  Service().Init();  // the next start
  SetOnline();
  Wait(100);
  EXPECT_EQ(Confirmed(), 1);
  EXPECT_EQ(Data().notUploaded, 0);
}

TEST_F(Race, NothingIsAddedBeyondTheLastChest) {
  Order("others off");
  const int target = Service().Chests().back().target;
  Service().SetNum(target - 2 - Data().sumItemCount);
  Win(Normal);
  Confirmed();
  ASSERT_EQ(Data().sumItemCount, target - 2);
  Service().SetNum(0);
  Win(SuperHard);
  Confirmed();
  EXPECT_EQ(Service().CrownNum(), 2);
  EXPECT_EQ(Data().sumItemCount, target);
  EXPECT_EQ(Data().racingBoxEnumList.back(), RacingBoxEnum::canBeClaimed);
}

TEST_F(Race, APlayerWithoutAPointGetsOneEvenInAFullRace) {
  Order("others off");
  Service().m_RacingActivityData.sumItemCount = Service().Chests().back().target;
  Win(SuperHard);
  EXPECT_EQ(Service().CrownNum(), 1);
  Win(SuperHard);
  EXPECT_EQ(Service().CrownNum(), 0);
}

TEST_F(Race, WaitingPrizesOutlastTheTeamAndTheWeekPaysOnce) {
  Service().SetNum(10'000);
  Win(Normal);
  Confirmed();
  const engine::UtcTime duringTheRace = scene.clock.Utc();
  Skip(4 * kDay);
  ASSERT_EQ(Data().racingActivityEnum, RacingActivityEnum::Reward);
  Leave();
  Visit("RacingEntrance/_Entrance");
  ASSERT_EQ(Top(), "RacingUIForm");
  for (const RacingBox* chest : Child("Body").All<RacingBox>())
    EXPECT_TRUE(chest->object.Need("_View").ActiveInTree()) << chest->object.Path();
  // The server has forgotten the player, who got a new id.
  for (auto& member : Service().m_RacingActivityData.teamMemberList) member.md5UserId += "old";
  EXPECT_THAT(Service().Settle("test").boxIds, ElementsAre(0, 1, 2));

  SetDate(duringTheRace);
  EXPECT_FALSE(Service().IsOpen()) << "a date that was wrong opens no race that was settled";
}

TEST_F(Race, OneThatTheServerNoLongerHasIsSettledByWhatThePhoneHoldsADayLater) {
  Service().SetNum(10'000);
  Win(Normal);
  Confirmed();
  SetOnline(false);
  Skip(6 * kDay);
  EXPECT_EQ(Data().racingActivityEnum, RacingActivityEnum::PullStage) << "silence ends nothing";
  SetDate(engine::AddSeconds(Data().endTime, 3600));
  Order("reply v1/queryHistoryTeamTreasureInfo 1001 9");
  SetOnline();
  Service().Init();
  Wait(2);
  EXPECT_EQ(Data().racingActivityEnum, RacingActivityEnum::PullStage);
  Skip(kDay);
  EXPECT_EQ(Data().racingActivityEnum, RacingActivityEnum::Reward);
}

TEST_F(Race, OneWhoseStandingsThisVersionCantReadIsSettledInTheSameWay) {
  Service().SetNum(10'000);
  Win(Normal);
  Confirmed();
  Order("reply v1/queryHistoryTeamTreasureInfo 200 999");
  Skip(6 * kDay);
  Wait(2);
  EXPECT_EQ(Data().racingActivityEnum, RacingActivityEnum::Reward);
}

TEST_F(TeamEvent, ARaceOfALevelThatOnlyANewerReleaseHasCanBeRun) {
  WriteAsset("tables/RacingActivity_level.tsv", "ID\tCollectionTarget1\n1\t7\n");
  StartOnline(70);
  Join("Early Birds");
  Skip(2.6 * kDay);
  auto& race = Get<RacingActivityServices>();
  race.OpenActivity();
  Wait(1);
  ASSERT_GT(race.GetRacingActivityData().level, 1);
  Win(Normal);
  EXPECT_EQ(race.CrownNum(), 1);
  EXPECT_EQ(race.Chests()[0].target, 7);
}

TEST_F(Race, OneThatEndsInAFlightIsSettledAfterTheLanding) {
  SetOnline(false);
  Win(Normal);
  Skip(4 * kDay);
  Wait(60);
  ASSERT_EQ(Data().racingActivityEnum, RacingActivityEnum::PullStage);
  SetOnline();
  Wait(40);
  EXPECT_EQ(Data().racingActivityEnum, RacingActivityEnum::Reward);
}

TEST_F(Race, OneThatEndsInAFlightPaysNothingToWhomTheTeamHasRemovedBefore) {
  Skip(2 * kDay);
  SetOnline(false);
  Win(Normal);
  Order("kick");
  Skip(2 * kDay);
  SetOnline();
  Wait(60);
  EXPECT_EQ(Data().racingActivityEnum, RacingActivityEnum::None);
  EXPECT_EQ(Data().notUploaded, 0) << "the next race would get the point";
}

TEST_F(Race, ARaceWhoseEndDiffersSlightlyFromTheTableIsStillThisWeeks) {
  RacingActivityData& race = Service().m_RacingActivityData;
  for (const double later : {-60, 120}) {
    race.endTime = engine::AddSeconds(race.endTime, later);
    app.store.SaveObjectData(ProConst::DATA_RACING_ACTIVITY_DATA, race);
    Service().Init();
    EXPECT_EQ(race.racingActivityEnum, RacingActivityEnum::Open);
  }
  Service().End();
  EXPECT_FALSE(Service().IsOpen()) << "it was settled";
}

TEST_F(Race, AWeekWhoseChestWasReceivedOpensNoOtherRace) {
  Service().SetNum(10'000);
  Win(Normal);
  Confirmed();
  ASSERT_TRUE(Service().ClaimTreasureChest(0));
  const engine::UtcTime duringTheRace = scene.clock.Utc();
  Leave();
  Skip(4 * kDay);
  ASSERT_EQ(Data().racingActivityEnum, RacingActivityEnum::None);

  SetDate(duringTheRace);
  EXPECT_FALSE(Service().IsOpen());
}

TEST_F(Race, ARaceOfALaterYearIsReplacedByThisWeeks) {
  SetDate(engine::AddDays(scene.clock.Utc(), -364));
  EXPECT_TRUE(Service().IsOpen());
}

TEST_F(Race, TheEarlyBirdsOpenTheFirstChestBySaturdayButOnlyForThoseWhoScored) {
  Skip(2 * kDay);
  Confirmed();
  EXPECT_EQ(Data().racingBoxEnumList[0], RacingBoxEnum::canBeClaimed);
  EXPECT_FALSE(Service().ClaimTreasureChest(0));
  Skip(2 * kDay);
  EXPECT_EQ(Data().racingBoxEnumList[2], RacingBoxEnum::incomplete);
  EXPECT_EQ(Data().racingActivityEnum, RacingActivityEnum::None);
}

TEST_F(Race, TheEndPaysTheChestsThatAreLeftAndThePlaceOnce) {
  Service().SetNum(10'000);
  Win(Normal);
  Confirmed();
  EXPECT_TRUE(Service().ClaimTreasureChest(1));
  EXPECT_FALSE(Service().ClaimTreasureChest(1));
  Skip(4 * kDay);
  const auto paid = Service().Settle("test");
  EXPECT_THAT(paid.boxIds, ElementsAre(0, 2));
  EXPECT_FALSE(paid.personal.empty());
  EXPECT_TRUE(Service().Settle("test").all.empty());
}

TEST_F(Race, AnotherTeamTakesPointsUnlessAChestWasReceived) {
  for (const bool received : {false, true}) {
    Service().SetNum(10'000);
    Win(Normal);
    Confirmed();
    ASSERT_TRUE(!received || Service().ClaimTreasureChest(0));
    EXPECT_EQ(app.language.GetLanguageStr(Service().LeavingCosts()),
              received ? "If you leave, this race is over for you." : "If you leave, your race points are lost.");
    Leave();
    Teams().TeamCreate({.name = received ? "Second" : "First", .status = 1}, [](const auto&) {});
    Wait(2);
    Service().SetNum(0);
    Win(Normal);
    EXPECT_EQ(Confirmed(), received ? 0 : 1);
  }
}

TEST_F(Race, ItsPageClosesWhenThePlayerIsRemovedFromTheTeam) {
  Win(Normal);
  Wait(1);
  Visit("RacingEntrance/_Entrance");
  ASSERT_TRUE(Shows("RacingUIForm"));
  Order("kick");
  Wait(6);
  EXPECT_FALSE(Shows("RacingUIForm"));
}

TEST_F(Race, ItsPageShowsATotalThatHasFallen) {
  Service().m_RacingActivityData.sumItemCount += 100;
  Visit("RacingEntrance/_Entrance");
  EXPECT_EQ(TextOf("_SumItemCount"), engine::Format("{0}/{1}", Data().sumItemCount, Service().Chests().back().target));
}

TEST_F(Race, ItsPageShowsAPrizeOfEndlessLivesAsATime) {
  ASSERT_TRUE(Service().racingActivityReward(1));
  for (auto& [place, row] : *Service().m_RacingActivityData.racingReward) row.GiftPack = 513;
  Visit("RacingEntrance/_Entrance");
  EXPECT_EQ(TextOf("_GiftBoxText"), "30m");
}

TEST_F(Race, ItsPageAndItsRulesGoWhenItEndsWithoutAPrize) {
  Visit("RacingEntrance/_Entrance");
  Visit("_detailed");
  ASSERT_EQ(Top(), "RacingStartUIForm");
  Skip(4 * kDay);
  EXPECT_EQ(Top(), "MainUIForm");
  Skip(3 * kDay);
  Service().OpenActivity();
  Wait(1);
  Visit("RacingEntrance/_Entrance");
  ASSERT_EQ(Top(), "RacingUIForm");
  Skip(4 * kDay);
  EXPECT_EQ(Top(), "MainUIForm");
}

TEST_F(Race, ItsPageOffersThePrizesWhenItEnds) {
  Service().SetNum(10'000);
  Win(Normal);
  Confirmed();
  Visit("RacingEntrance/_Entrance");
  Skip(4 * kDay);
  ASSERT_TRUE(Sees("_Play"));
  EXPECT_FALSE(Sees("_Close"));
  app.messages.SendMessage(ProConst::MESSAGE_RACING_AL_CLAIM_REWARDS);
  Wait(1);
  EXPECT_TRUE(Shows("RacingUIForm")) << "the chests open one after the other";
  Wait(10);
  EXPECT_EQ(Top(), "RewardUIForm2");
  Tap({100, 900});
  Wait(4);
  EXPECT_EQ(TextOf("Top/Coins/Text"), engine::ToText(Has(GameDataEnum::CION)));
}

TEST(RaceBar, GivesEachChestAThird) {
  const RacingChests chests{{{100}, {240}, {480}}};
  for (const auto& [total, fill] :
       {std::pair{0.f, 0.f}, {50, 0.165f}, {100, 0.33f}, {360, 0.825f}, {480, 1}, {900, 1}}) {
    EXPECT_NEAR(RacingBarFill(chests, total), fill, 0.001) << total;
  }
}

struct War : TeamEvent {
  War() {
    StartOnline(21);
    Join("Early Birds");
    Service().Open();
    Service().Join(nullptr);
    Wait(1);
  }
  RegimentalWarfareActivityServices& Service() const { return Get<RegimentalWarfareActivityServices>(); }
  const RegimentalWarfareData& Data() const { return Service().GetRegimentalWarfareData(); }
  RegimentalWarfareEnum State() const { return Data().regimentalWarfareEnum; }
};

TEST_F(War, TheBestMemberOfTheSecondTeamGetsBothPrizesOnce) {
  Skip(2.5 * kDay - 60);
  Order("others off");
  Service().QueryTeamBattleInfo(nullptr);
  Wait(1);
  ASSERT_EQ(Data().globalList.size(), 10);
  Service().SetNum(Data().globalList[0].contribution - 1 - Service().TeamRanking().score);
  Win(Normal);
  Wait(1);
  Skip(60);
  ASSERT_EQ(State(), RegimentalWarfareEnum::Reward);
  EXPECT_EQ(Service().PersonalRanking().position, 1);
  EXPECT_EQ(Service().TeamRanking().position, 2);
  const int before = Coins();
  Service().ClaimRewards();
  Service().ClaimRewards();
  EXPECT_EQ(Coins() - before, 600);
  EXPECT_EQ(State(), RegimentalWarfareEnum::None);
}

TEST_F(War, OneThatTheServerNoLongerHasIsSettledByWhatThePhoneHoldsADayLater) {
  Service().SetNum(10'000);
  Win(Normal);
  Wait(1);
  Service().QueryTeamBattleInfo(nullptr);
  Wait(1);
  SetOnline(false);
  Skip(6 * kDay);
  EXPECT_EQ(State(), RegimentalWarfareEnum::PullStage) << "silence ends nothing";
  SetDate(engine::AddSeconds(Data().endTime, 3600));
  Order("reply v1/queryHistoryTeamBattleInfo 1001 9");
  SetOnline();
  Service().Init();
  Wait(2);
  EXPECT_EQ(State(), RegimentalWarfareEnum::PullStage);
  Skip(kDay);
  EXPECT_EQ(State(), RegimentalWarfareEnum::Reward);
}

TEST_F(War, APointWonInAFlightReachesTheTeamWithoutAnotherWin) {
  SetOnline(false);
  Win(Normal);
  Wait(1);
  SetOnline();
  Wait(100);
  const auto& members = Data().teamMemberList;
  const auto own = std::ranges::find(members, OwnPublicId(context), &RegimentalWarfareInfo::UD5Id);
  EXPECT_EQ(own->RegimentalWarfareNum, 1);
}

TEST_F(War, OneThatEndsInAFlightIsSettledAfterTheLanding) {
  Service().SetNum(10'000);
  SetOnline(false);
  Win(Normal);
  EXPECT_EQ(Service().PersonalRanking().position, 1);
  Skip(2.6 * kDay);
  Wait(60);
  ASSERT_EQ(State(), RegimentalWarfareEnum::PullStage);
  SetOnline();
  Wait(40);
  EXPECT_EQ(State(), RegimentalWarfareEnum::Reward);
  EXPECT_GT(Service().PersonalRanking().position, 1) << "a teammate gets the first prize";
}

TEST_F(War, OneThatIsNotOverYetByTheServersClockIsAskedForAgain) {
  Service().SetNum(10'000);
  Win(Normal);
  Wait(1);
  Order("reply v1/queryHistoryTeamBattleInfo 1001 1");
  Skip(2.6 * kDay);
  Wait(5);
  ASSERT_EQ(State(), RegimentalWarfareEnum::PullStage);
  Wait(40);
  EXPECT_EQ(State(), RegimentalWarfareEnum::Reward);
}

TEST_F(War, OneThatEndedWhileThePhoneSleptIsPaidEvenOnceTheNextHasBegun) {
  Service().SetNum(10'000);
  Win(Normal);
  Wait(1);
  SetOnline(false);
  Win(Normal);
  Wait(1);
  SetOnline();
  Order("delay v1/queryTeamBattleInfo 3");
  Skip(7 * kDay);
  Wait(5);
  EXPECT_FALSE(Service().ClaimRewards().gift.empty());
}

TEST_F(War, LeavingAfterTheEndKeepsThePrizeThatTheServerHasNotConfirmedYet) {
  Service().SetNum(10'000);
  Win(Normal);
  Wait(1);
  SetOnline(false);
  Skip(2.6 * kDay);
  ASSERT_EQ(State(), RegimentalWarfareEnum::PullStage);
  SetOnline();
  Leave();
  Service().Init();
  Wait(2);
  EXPECT_EQ(State(), RegimentalWarfareEnum::Reward);
}

TEST_F(War, LeavingTheTeamWhileAWrongDateHasEndedItLosesIt) {
  const engine::UtcTime today = scene.clock.Utc();
  Win(Normal);
  Wait(1);
  SetOnline(false);
  Skip(4 * kDay);
  ASSERT_EQ(State(), RegimentalWarfareEnum::PullStage);
  Teams().SetTeamID("", /*kickOut=*/false);
  SetDate(today);
  EXPECT_EQ(State(), RegimentalWarfareEnum::Join);
  EXPECT_EQ(Data().racingActivityNum, 0);
}

TEST_F(War, AWarOfALaterYearIsReplacedByThisWeeks) {
  SetDate(engine::AddDays(scene.clock.Utc(), -364));
  EXPECT_EQ(State(), RegimentalWarfareEnum::None);
}

TEST_F(War, PaysNothingToAPlayerWithoutPoints) {
  Win(Normal, false);
  Skip(3 * kDay);
  EXPECT_EQ(State(), RegimentalWarfareEnum::None);
}

TEST_F(War, ItsEntranceNoticesThatATeammateHasScored) {
  Service().m_RegimentalWarfareData.teamMemberList.clear();
  Visit("RegimentalWarfareEntrance/_Entrance");
  EXPECT_EQ(Top(), "RegimentalWarfareUIForm");
}

TEST_F(War, TheNextLaunchBringsTheStandings) {
  Service().m_RegimentalWarfareData.teamMemberList.clear();
  context.hooks.launchEnded();
  Wait(1);
  EXPECT_FALSE(Service().m_RegimentalWarfareData.teamMemberList.empty());
}

TEST_F(War, WithoutPointsItsEntranceLeadsToTheNewestLevelOrElseToTheRanking) {
  Service().m_RegimentalWarfareData.teamMemberList.clear();
  Order("reply v1/queryTeamBattleInfo 1000 2");
  for (const bool newLevels : {true, false}) {
    context.hooks.hasNewLevels = [newLevels] { return newLevels; };
    Visit("RegimentalWarfareEntrance/_Entrance");
    EXPECT_EQ(Top(), newLevels ? "LevelFrontUIForm" : "RegimentalWarfareUIForm");
    Back();
    Wait(1);
  }
}

TEST_F(War, ItsPageClosesWhenThePlayerIsRemovedFromTheTeam) {
  Win(Normal);
  Wait(1);
  Visit("RegimentalWarfareEntrance/_Entrance");
  ASSERT_TRUE(Shows("RegimentalWarfareUIForm"));
  Order("kick");
  Wait(6);
  EXPECT_FALSE(Shows("RegimentalWarfareUIForm"));
}

TEST_F(War, ItsPageStaysAtTheChosenListWhenItEndsInAFlight) {
  Win(Normal);
  Wait(1);
  Visit("RegimentalWarfareEntrance/_Entrance");
  Tap("_PersonalRanking");
  SetOnline(false);
  const auto tab = [this] { return Child("_PersonalRanking").Need<engine::Image>().PictureName(); };
  const std::string chosen = tab();
  Skip(2.6 * kDay);
  Wait(1);
  ASSERT_EQ(State(), RegimentalWarfareEnum::PullStage);
  EXPECT_EQ(tab(), chosen);
}

TEST_F(War, AChangeOfTeamWarnsOfWhatItCostsLikeLeaving) {
  for (const bool running : {true, false}) {
    if (!running) Service().End();
    app.ui.ShowUIForms<ChangingClubsUIForm>()->Init(Team{}, {});
    EXPECT_EQ(Sees("Warning"), running);
  }
}

TEST_F(War, AChangeOfTeamEndsCountingAndRewards) {
  Service().SetNum(10'000);
  Win(Normal);
  Wait(1);
  Leave();
  Join("Early Birds");
  Service().Join(nullptr);
  Wait(1);
  ASSERT_EQ(State(), RegimentalWarfareEnum::Open);
  Win(Normal);
  Wait(1);
  EXPECT_EQ(Service().CrownNum(), 0);
  Skip(3 * kDay);
  EXPECT_EQ(State(), RegimentalWarfareEnum::None);
}

}  // namespace
}  // namespace game
