#include "engine/ui/rect.h"
#include "features/win_streak/names.h"
#include "features/win_streak/win_streak_main_ui_form.h"
#include "features/win_streak/win_streak_rows.h"
#include "frame/forms/show_form.h"
#include "tests/features/rewards/rewards_app.h"

namespace game {
namespace {

using enum WinStreakMainUIForm::AnimationType;

constexpr int kDay = 86400;
constexpr const char* kWeek = "week\t0\t604800\t39\t12\t1\n";

struct Streak : RewardsApp {
  void SetUp() override {}
  void Join(const std::string& activities = kWeek,
            const std::string& rewards = "a\t3\t301\tweek\nb\t5\t302\tweek\nc\t8\t303\tweek\nd\t12\t304\tweek\n") {
    WriteAsset("tables/WinStreakConfig_Common.tsv",
               "ID\tStartTime\tEndTime\tOpenLevel\tLevelCount\tEnable\n" + activities);
    WriteAsset("tables/WinStreakConfig_Reward.tsv", "Id\tLevel\tRewardId\tCommonId\n" + rewards);
    Begin();
    Service().JoinActivity();
  }
  WinStreakServices& Service() const { return Get<WinStreakServices>(); }
  void TapBox(int level) {
    for (WinStreakItem* row : Child("m_Content").All<WinStreakItem>()) {
      if (row->Show && row->Level() == level) Tap(*row->object.Search("winStreakGiftBox"));
    }
  }
  std::string Current() const {
    const WinStreakActivityInfo* activity = Service().GetCurWinStreakActivityInfo();
    return activity ? activity->ID : "none";
  }
};

TEST_F(Streak, OnlyNewLevelsCountAndNoneOnceAllGiftsAreTaken) {
  Join();
  Service().OnGameWin(true);
  Service().OnGameWin(false);
  Service().OnGameLose(false);
  EXPECT_EQ(Service().CurLevel(), 1);
  EXPECT_FALSE(Service().ReceiveReward(3));
  Service().SetWinStreakCount(12);
  for (const int level : {3, 5, 8, 12}) EXPECT_TRUE(Service().ReceiveReward(level));
  EXPECT_FALSE(Service().ReceiveReward(3));
  Service().OnGameLose(true);
  EXPECT_EQ(std::pair(Service().CurLevel(), CoinsGained()), std::pair(12, 1100));
}

TEST_F(Streak, AGiftThatIsDueOutlastsALossAndIsHandedOutAtTheEnd) {
  Join();
  Service().SetWinStreakCount(3);
  Service().OnGameLose(true);
  EXPECT_EQ(Service().GetCanRewardInfos().size(), 1u);
  EXPECT_EQ(CoinsGained(), 0);
  Service().CloseActivity();
  EXPECT_EQ(CoinsGained(), 100);
}

TEST_F(Streak, ADateAheadNeitherEndsTheWeeksStreakNorBringsItsGiftsTwice) {
  Join();
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  const auto hearTheTime = [&] {
    app.time.SetServerTime({engine::AddSeconds(truth, kServerZoneSeconds)});
    Wait(1);
  };
  const auto win = [&] { return Service().SetWinStreakCount(3), Service().ReceiveReward(3).has_value(); };
  EXPECT_TRUE(win());
  for (const int streak : {3, 0}) {
    if (streak == 0) Service().OnEnterGame(/*isNewLevel=*/true);  // and never comes back from it
    Skip(30 * kDay);
    EXPECT_FALSE(Service().IsJoin());
    Service().Init();  // as after a kill
    hearTheTime();
    EXPECT_TRUE(Service().IsRunning());
    EXPECT_EQ(Service().CurLevel(), streak);
  }
  EXPECT_FALSE(win());

  Skip(30 * kDay);
  Service().JoinActivity();
  EXPECT_TRUE(win());
  hearTheTime();
  EXPECT_LT(Service().GetLeftTime(), 7 * kDay);
  EXPECT_FALSE(win());
  Skip(30 * kDay);
  Service().JoinActivity();
  EXPECT_FALSE(win()) << "that week's was had";
}

TEST_F(Streak, WinsUnderADateAheadBringNoSecondGiftInTheRightWeek) {
  Join();
  Service().SetWinStreakCount(3);
  EXPECT_TRUE(Service().ReceiveReward(3));
  app.time.SetServerTime({engine::AddSeconds(app.time.GetUtcDateTime(), kServerZoneSeconds - 30 * kDay)});
  Wait(1);
  Service().JoinActivity();
  EXPECT_THAT(Service().GetCanRewardInfos(), IsEmpty());
}

TEST_F(Streak, AWindowMayReachIntoTheNextWeekAndAnExpiredRecordBarsNothing) {
  Join("late\t518400\t691200\t1\t5\t1\noff\t0\t604800\t1\t5\t0\nmidweek\t172800\t259200\t1\t5\t1\n");
  EXPECT_EQ(Current(), "late");
  EXPECT_NEAR(Service().GetLeftTime(), kDay / 2, 5);
  Service().SetWinStreakCount(2);

  app.time.ClearTimers();
  Skip(2 * kDay);
  Service().Init();
  EXPECT_EQ(std::tuple(Current(), Service().IsJoin(), Service().CurLevel()), std::tuple("midweek", false, 0));
  Skip(4 * kDay);
  Service().JoinActivity();
  EXPECT_EQ(Current(), "late") << "the activity follows the clock until one is joined";
  EXPECT_TRUE(Service().IsRunning());
}

TEST_F(Streak, TheAvatarStandsBesideItsNumberAndInSight) {
  Join();
  for (const int streak : {0, 2, 3, 4, 11, 12, 40}) {
    Service().SetWinStreakCount(streak);
    auto& form = *ShowForm<WinStreakMainUIForm>(context, Normal);
    Wait(2.5);
    const float height = engine::ToScreen(Child("avatar")).y;
    EXPECT_TRUE(height > 100 && height < 1100) << streak;
    const auto texts = engine::VisibleTexts(Child("m_Content"));
    const auto number = std::ranges::find(texts, engine::ToText(std::min(streak, 12)), &engine::Text::GetText);
    ASSERT_NE(number, texts.end()) << streak;
    EXPECT_NEAR(engine::ToScreen((*number)->object).y, height, 3) << streak;
    form.Close(false);
  }
}

TEST_F(Streak, ABrokenStreakSinksOnceAndNotAgainAfterALostOldLevel) {
  Join();
  Service().SetWinStreakCount(3);
  for (const bool newLevel : {true, false}) {
    app.temporary.InNewLevel = newLevel;
    Service().OnGameLose(newLevel);
    app.messages.SendMessage(ProConst::MESSAGE_LEVEL_FAIL_BACK_TO_MAIN_UI_FORM);
    EXPECT_EQ(Shows("WinStreakMainUIForm"), newLevel);
    WaitFor("MainUIForm");
  }
}

TEST_F(Streak, TheChainPaysOneGiftAfterAnotherAndSkipsAMissingOne) {
  Join(kWeek, "a\t1\t301\tweek\nb\t2\t9999\tweek\nc\t3\t302\tweek\n");
  Service().SetWinStreakCount(3);
  ShowForm<WinStreakMainUIForm>(context, Reward);
  for (const int coins : {100, 250}) {
    WaitFor("RewardUIForm2");
    EXPECT_EQ(CoinsGained(), coins);
    Wait(1.5);
    TapAnywhere();
    Wait(0.5);
  }
  WaitFor("MainUIForm");
  EXPECT_THAT(std::exchange(errors, {}), ElementsAre(testing::HasSubstr("9999")));
  EXPECT_THAT(Service().GetCanRewardInfos(), IsEmpty()) << "or its pop-up would return after each level";
}

TEST_F(Streak, NoPopUpCoversAGiftThatIsTappedBeforeItIsHandedOut) {
  Join();
  Service().SetWinStreakCount(3);
  bool next = false;
  auto& queue = Get<PopUpServices>();
  queue.AddPopUp(
      {"Test"}, 1, [](auto&) { return true; }, [&](auto&) { next = true; }, /*mustPoPUp=*/true);
  queue.InitPopUp("Test");
  ShowForm<WinStreakMainUIForm>(context, Reward);
  Wait(0.6);
  TapBox(3);
  Wait(3);
  EXPECT_EQ(Top(), "RewardUIForm2");
  EXPECT_FALSE(next);
  TapAnywhere();
  Wait(3);
  EXPECT_TRUE(next);
}

TEST_F(Streak, ABoxPreviewsUntilItIsReachedAndThenPaysOnce) {
  Join();
  const auto tapBox = [&] {
    ShowForm<WinStreakMainUIForm>(context, Normal);
    Wait(2);
    TapBox(3);
    return Top();
  };
  EXPECT_EQ(tapBox(), "PreviewUIForm");
  Back();
  Service().SetWinStreakCount(3);
  EXPECT_EQ(tapBox(), "RewardUIForm2");
  Wait(1.5);
  TapAnywhere();
  Wait(3);
  EXPECT_EQ(tapBox(), "WinStreakMainUIForm");
  EXPECT_EQ(CoinsGained(), 100);
}

TEST_F(Streak, ABoxWithALookFromAnotherReleaseIsSeen) {
  Join();
  ShowForm<WinStreakMainUIForm>(context, Normal);
  auto& box = *Child("m_Content").All<WinStreakGiftBox>().at(0);
  box.SetGiftBoxSkin(99, /*isReceived=*/false);
  EXPECT_TRUE(box.object.Need("giftBoxSkins").Children().back()->Active());
}

}  // namespace
}  // namespace game
