#include "account/identity/strategy_info_services.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/names.h"
#include "tests/features/rewards/rewards_app.h"

namespace game {
namespace {

using enum GameDataEnum;

struct Collecting : RewardsApp {
  const CollectActivityDate& Event() const { return Get<CollectActivityServices>().GetCollectActivityDate(); }
  // Wins a level that brings this many pieces, and lets the widget show them, as on the way back to the map.
  void Win(int index, int num, int pieces) {
    tests::SetCollectEvent(context, 1, index, num).test = pieces;
    AnnounceWin();
    Request();
  }
  void Request() {
    sent.clear();
    app.messages.SendMessage(ProConst::MESSAGE_MAIN_COLLECT_ANIMATION_START);
  }
  int Answers() const { return TimesSent("Message_Update_Star_Chest"); }
};

TEST_F(Collecting, TwoFilledStagesShareOneFormAndTheRestStaysInTheBar) {
  Win(0, 50, 96);
  EXPECT_EQ(std::pair(CoinsGained(), Has(BOMB)), std::pair(100, 1));
  EXPECT_THAT(tracked["collect_activity"], ElementsAre("58 element 1", "58 element 2"));
  WaitFor("CollectRewardUIForm");
  EXPECT_EQ(engine::VisibleTexts(Child("_RewardList")).size(), 2);
  EXPECT_EQ(Answers(), 0);
  TapAnywhere();
  TapAnywhere();
  Wait(4);
  EXPECT_EQ(Answers(), 1);
  EXPECT_EQ(TextOf("_progressText"), "6/100");
  EXPECT_EQ(CoinsGained(), 100);
}

TEST_F(Collecting, AfterOneStageTheNextGiftFliesInAsAChestIfItHasSeveralItems) {
  Win(3, 119, 8);
  WaitFor("RewardUIForm2");
  Wait(1.5);
  TapAnywhere();
  WaitFor("MainUIForm");
  EXPECT_TRUE(Child("_RewardItem").Need("Chest").ActiveInTree());
  Wait(3);
  EXPECT_TRUE(Sees("_Chest"));
  EXPECT_EQ(std::pair(TextOf("_progressText"), Answers()), std::pair(std::string("7/140"), 1));
}

TEST_F(Collecting, TheLastStageEndsTheEventAndTheWidgetLeavesAfterItsGift) {
  Win(5, 150, 99);
  EXPECT_FALSE(Get<CollectActivityServices>().IsRunning());
  WaitFor("RewardUIForm2");
  EXPECT_TRUE(Sees("MainCollect"));
  Wait(1.5);
  TapAnywhere();
  Wait(4);
  EXPECT_FALSE(Sees("MainCollect"));
  EXPECT_EQ(Answers(), 1);
}

TEST_F(Collecting, TheWidgetAnswersOnceWhenItIsHiddenIdleOrHiddenMidway) {
  Request();
  EXPECT_EQ(Answers(), 1);
  tests::SetCollectEvent(context, 1);
  AnnounceWin(LevelBtnEnum::Normal, /*newLevel=*/false);
  Request();
  EXPECT_EQ(Answers(), 1);

  Win(0, 0, 5);
  Skip(86400);
  Wait(3);
  EXPECT_FALSE(Sees("MainCollect"));
  EXPECT_EQ(Answers(), 1);
}

TEST_F(Collecting, AWrongDateEndsNoEvent) {
  tests::SetCollectEvent(context, 1, 2, 10);
  const engine::UtcTime truth = app.time.GetUtcDateTime();
  Skip(30 * 86400);
  EXPECT_FALSE(Get<CollectActivityServices>().IsRunning());
  app.time.SetServerTime({engine::AddSeconds(truth, kServerZoneSeconds)});
  Wait(1);
  EXPECT_TRUE(Get<CollectActivityServices>().IsRunning());
  EXPECT_EQ(std::pair(Event().index, Event().Num), std::pair(2, 10));
}

TEST_F(Collecting, TheListOpensAtTheCurrentStageAndClosesWithTheEvent) {
  tests::SetCollectEvent(context, 8, 4, 10);
  Step();
  Tap(Child("MainCollect").Need("Bar"));
  Wait(0.3);
  EXPECT_EQ(TextOf("_failTitle"), app.language.GetLanguageStr(2624));
  std::string states;
  for (const engine::Object* row : Child("_SlideList").Children()) {
    states += row->Search("_tick")->Active() ? 'x' : (row->Search("_lock")->Active() ? '-' : 'o');
  }
  EXPECT_EQ(states, "xxxxo-");
  Tap("_detailed");
  Wait(0.3);
  Skip(86400);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

}  // namespace
}  // namespace game
