#include "engine/ui/image.h"
#include "features/magma/magma_pieces.h"
#include "features/magma/magma_ui_form.h"
#include "frame/constants/storage_keys.h"
#include "frame/hooks.h"
#include "kit/guide/guide_mrg.h"
#include "kit/people/head_item.h"
#include "tests/features/events/event_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* kLake = "MagmaUIForm";

struct Challenge : EventTest {
  using State = MagmaActivityEnum;

  MagmaActivityServices& Service() const { return Get<MagmaActivityServices>(); }
  const MagmaActivityData& Record() const { return Service().GetMagmaActivityData(); }
  void Join(const char* finalists = "10\t1\n", const char* date = kFriday) {
    WriteAsset("tables/MagmaActivity_Sheet3.tsv", std::string("id\tweight\n") + finalists);
    WriteAsset("tables/MagmaActivity_common.tsv", "id\tNum\nstartLevel\t41\nstartEndTime\t0\ncd\t3600\n");
    Begin(41, date, Line::Offline);
    ASSERT_EQ(Press("_play"), "MagmaJoinUIForm");
    ASSERT_EQ(Press("_TapToCintinue"), kLake);
    BackUpTo();
  }
  void WinSteps(int count) {
    while (count-- > 0) {
      Win();
      BackUpTo();
    }
  }
  size_t Avatars() const { return Child("Crowd").All<MagmaHeadItem>().size(); }
  std::string TapEntrance() { return Tap(Child("MagmaEntrance").Need("_Entrance")), Settle(); }
};

TEST_F(Challenge, SevenWinsPayOnceWhateverTheBackKeyDoes) {
  Join();
  ASSERT_EQ(Win(), kLake);
  EXPECT_EQ(Avatars(), 12u);
  EXPECT_EQ(TextOf("_LevelNumIntroduce"), "Wins to go: 7");
  Wait(1);
  EXPECT_EQ(TextOf("_LevelNum"), "1/7");
  EXPECT_EQ(TextOf("_LevelNumIntroduce"), "Wins to go: 6");
  Tap({360, 400});
  EXPECT_THAT(BackUpTo(), IsEmpty());
  EXPECT_NE(Win(40), kLake) << "a replay isn't a step";
  BackUpTo();
  WinSteps(5);

  ASSERT_EQ(Win(), kLake);
  for (int press = 0; press < 200 && Top() == kLake; ++press) Back();
  EXPECT_EQ(std::ranges::count(Tracked("exploration_finish"), "48 7"), Top() == "MagmaRewardUIForm" ? 0 : 1);
  BackUpTo();
  EXPECT_EQ(Record().magmaActivityEnum, State::None);
  WinSteps(1);
  EXPECT_EQ(CoinsFor("MagmaActivity"), 1000);
  EXPECT_THAT(Tracked("exploration_finish"), ElementsAre("48 7"));
  EXPECT_FALSE(Service().IsOpen());
  SleepUntil("2027-01-02T00:00:10");
  EXPECT_TRUE(Service().IsOpen());
}

TEST_F(Challenge, EachDayHasOneWhateverTheDateSaysMeanwhile) {
  Join();
  WinSteps(2);
  const engine::UtcTime truth = app.time.GetUtcDateTime(), end = Record().EndDateTime;
  const std::string rival = Record().Rival(1).sprite;
  for (const int wins : {2, 0}) {
    scene.clock.Skip(151 * 86400);
    Wait(2);
    EXPECT_TRUE(Service().IsOpen());
    Service().Init();  // as after a kill
    if (wins == 0) Service().Open();
    HearTheTime(truth);
    EXPECT_EQ(Record().EndDateTime, end);
    EXPECT_EQ(Record().level, wins);
    EXPECT_EQ(Record().Rival(1).sprite, rival);
  }
  scene.clock.Skip(engine::SecondsBetween(truth, {*engine::DateTime::FromIso("2027-06-01T13:00")}));
  Wait(2);
  EXPECT_EQ(Record().magmaActivityEnum, State::None);
  EXPECT_TRUE(Service().IsOpen());
}

TEST_F(Challenge, ALevelThatOutlastsAWrongDateBringsNoSecondRunOnOneDay) {
  Join();
  Service().End();
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  scene.clock.Skip(86400);
  Wait(2);
  Service().Open();
  Service().Join();
  Enter();
  HearTheTime(truth);
  WinIt();
  Service().Init();
  EXPECT_EQ(Record().magmaActivityEnum, State::None);
}

TEST_F(Challenge, ALevelThatWasLeftCostsNoDayIfTheNextStartHasAWrongDate) {
  Join();
  Enter();
  const MagmaActivityData inLevel = Record();
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  scene.clock.Skip(86400);
  Wait(2);
  app.store.SaveObjectData(ProConst::DATA_MAGMA, inLevel);
  Service().Init();
  HearTheTime(truth);
  EXPECT_TRUE(Service().IsOpen());
}

TEST_F(Challenge, TheFinishShowsTheShareOfFewFinalists) {
  Join("3\t1\n");
  WinSteps(6);
  Win();
  Wait(5);
  ASSERT_EQ(Top(), "MagmaRewardUIForm");
  EXPECT_EQ(TextOf("_YouWin2"), "Players sharing the treasure: 3");
  EXPECT_TRUE(Sees("Finalist3") && !Sees("Finalist4"));
  Tap({360, 100});
  Tap({360, 100});
  EXPECT_THAT(BackUpTo(), IsEmpty());
  EXPECT_EQ(CoinsFor("MagmaActivity"), 3333);
  EXPECT_EQ(Record().magmaActivityEnum, State::None);
}

TEST_F(Challenge, WithoutFinalistsNothingIsPaid) {
  Join("");
  WinSteps(6);
  Win();
  Wait(5);
  BackUpTo();
  EXPECT_EQ(CoinsFor("MagmaActivity"), 0);
  EXPECT_EQ(Record().magmaActivityEnum, State::None);
}

TEST_F(Challenge, ALossWaitsAnHour) {
  Join();
  WinSteps(2);
  Enter(40);
  GiveUp();
  BackUpTo();
  EXPECT_EQ(Record().level, 2) << "a lost replay ends nothing";
  Enter();
  ASSERT_EQ(GiveUp(), kLake);
  EXPECT_TRUE(Sees("_BG2"));
  EXPECT_EQ(TextOf("_LevelNum"), "2/7");
  Tap({360, 400});
  EXPECT_EQ(Settle(), "LevelRestartUIForm");
  Enter();
  EXPECT_EQ(GiveUp(), "LevelRestartUIForm") << "only the loss that ends a run is shown";
  BackUpTo();
  SleepUntil("2027-01-01T12:59");
  EXPECT_EQ(TapEntrance(), "MagmaFailUIForm");
  SleepUntil("2027-01-01T13:02");
  ASSERT_EQ(TapEntrance(), "MagmaStartUIForm") << "the form closes when the wait is over";
  Press("_play");
  EXPECT_EQ(Record().magmaActivityEnum, State::Open);
  EXPECT_EQ(Record().level, 0);
}

TEST_F(Challenge, AfterALossTheNextDaysRunComesAtTheStart) {
  Join();
  Enter();
  GiveUp();
  BackUpTo();
  const MagmaActivityData lost = Record();
  SleepUntil("2027-01-02T12:00");
  app.store.SaveObjectData(ProConst::DATA_MAGMA, lost);
  Restart();
  EXPECT_EQ(Top(), "MagmaStartUIForm");
}

TEST_F(Challenge, ALostStageBeyondTheLastLevelEndsTheRunWhoeverOffersIt) {
  Begin(kLevels + 1, kFriday, Line::Offline);
  BackUpTo();
  Service().Open();
  Service().Join();
  context.hooks.offerNewestLevel(nullptr);
  ASSERT_EQ(Settle(), "LevelFrontUIForm");
  Enter();
  GiveUp();
  EXPECT_EQ(Record().magmaActivityEnum, State::Fail);
}

TEST_F(Challenge, ALevelLeftOpenLateInTheDayEndsTheRun) {
  Join("10\t1\n", "2027-01-01T23:30");
  WinSteps(1);
  Enter();
  Restart();
  EXPECT_EQ(Record().magmaActivityEnum, State::None);
  EXPECT_THAT(Tracked("exploration_finish"), ElementsAre("42 1"));
}

TEST_F(Challenge, AnOfferThatHasRunOutStartsNoRun) {
  Begin(64, "2027-01-01T23:59", Line::Offline);
  BackUpTo("MagmaStartUIForm");
  SleepUntil("2027-01-02T00:00:10");
  EXPECT_TRUE(Sees("_Finished"));
  EXPECT_EQ(Press("_play"), "MainUIForm");
  EXPECT_EQ(Record().magmaActivityEnum, State::None);
}

TEST_F(Challenge, ARivalWhoseFrameCameWithAnotherReleaseHasThePlainOne) {
  Join();
  MagmaActivityData run = Record();
  for (MagmaActivityHaed& rival : run.magmaActivityHaed) rival.headRect = "headRect99";
  app.store.SaveObjectData(ProConst::DATA_MAGMA, run);
  Service().Init();
  ASSERT_EQ(TapEntrance(), kLake);
  const HeadItem& rival = *Child("Crowd").All<HeadItem>().front();
  EXPECT_EQ(rival.object.Need<engine::Image>("Frame").PictureName(), "Texture/Setting/Head/headRect1");
}

TEST_F(Challenge, TheGuideAndTheExplanationLeadBackToTheLake) {
  Join();
  app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 6, 7});
  Get<GuideMrg>().Init();
  ASSERT_EQ(TapEntrance(), "Guide8");
  Tap({360, 90});
  ASSERT_EQ(Settle(), kLake);
  EXPECT_EQ(Press("_Introduce"), "MagmaTutorialUIForm");
  Back();
  EXPECT_EQ(Press("_TapToCintinue"), kLake);
  EXPECT_EQ(Avatars(), 12u);
  EXPECT_EQ(Press("_Close"), "MainUIForm");
}

TEST_F(Challenge, TheGuideDarkensTheLakeGradually) {
  Join();
  app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 6, 7});
  Get<GuideMrg>().Init();
  Tap(Child("MagmaEntrance").Need("_Entrance"));
  for (int step = 0; step < 600 && Top() != "Guide8"; ++step) Step();
  EXPECT_LT(Child("Mask").pose.alpha, 0.5f);
  Wait(0.3);
  EXPECT_EQ(Child("Mask").pose.alpha, 1);
}

TEST_F(Challenge, TheFieldShrinksByItsShares) {
  Join();
  for (int draw = 0; draw < 200; ++draw) {
    const std::vector<int> left = Service().FallingNumberOfPeople();
    using testing::AllOf, testing::Ge, testing::Le, testing::_;
    ASSERT_THAT(left, ElementsAre(100, AllOf(Ge(54), Le(59)), _, AllOf(Ge(33), Le(37)), _, AllOf(Ge(22), Le(23)),
                                  AllOf(Ge(16), Le(19)), 10));
    ASSERT_TRUE(std::ranges::is_sorted(left, std::greater()));
  }
}

}  // namespace
}  // namespace game
