#include "deriz/manager/eliminate_manager.h"
#include "deriz/tools/simple_player.h"
#include "engine/ui/image.h"
#include "features/win_streak/names.h"
#include "features/win_streak/win_streak_services.h"
#include "levelflow/give_up/loss_list.h"
#include "tests/levelflow/losing_road.h"

namespace game {
namespace {

using enum GameDataEnum;
using deriz::EliminateItemType;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;

struct GivingUp : LosingRoad, testing::Test {
  ~GivingUp() override { EXPECT_THAT(errors, IsEmpty()); }

  void Ask() {
    Back();
    Wait(0.3);
  }
  void GiveUp(int level) {
    Enter(level);
    Ask();
    Press("_Play");
  }
  bool BoardTakesInput() const { return Board().IsWholeInteractionEnabled(); }
};

TEST_F(GivingUp, TheTwoHeaviestLossesAreListed) {
  const auto listed = [&](int leastBalloonLevel = 1) { return LossesAtStake(context, leastBalloonLevel); };
  EXPECT_THAT(listed(), IsEmpty());
  StakeCollection(6);
  EXPECT_THAT(listed(), ElementsAre(FieldsAre(LossKind::Collect, 3402, "40", 6)));
  StakeCollection(7);
  StakeLadder();
  StakeStreak(3);
  EXPECT_THAT(listed(),
              ElementsAre(FieldsAre(LossKind::Stage, 3401, "", 2), FieldsAre(LossKind::Collect, 3403, "40", 7)))
      << "an older level does not break the streak";
  app.temporary.InNewLevel = true;
  StakeBalloons(1);
  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, true);
  EXPECT_THAT(listed(),
              ElementsAre(FieldsAre(LossKind::Balloon, 3404, "1/4", 0), FieldsAre(LossKind::Magma, 3409, "3/7", 0)));
  EXPECT_EQ(listed(2).front().kind, LossKind::Magma);
}

TEST_F(GivingUp, DecliningToContinueLeadsToTheRetryFormOverALockedBoard) {
  Lose();
  Press("_Close");
  EXPECT_THAT(Forms(), ElementsAre("LevelRestartUIForm"));
  EXPECT_THAT(losses, ElementsAre(FieldsAre(12, EliminateFailData::kOutOfMoves, true)));
  EXPECT_EQ(TimesSent("MESSAGE_FINISH_ELIMINATE_GAME"), 1);
  EXPECT_EQ(Lives(), 4);
  EXPECT_FALSE(BoardTakesInput());
}

TEST_F(GivingUp, EachPressShowsTheNextThingAtStake) {
  StakeBalloons(1);
  StakeStreak(3);
  StakeMultiplier();
  Lose();
  Tap("_Close");
  Press("_Close");
  const auto loss = [&](int text) { return app.language.GetLanguageStr(text); };
  EXPECT_EQ(TextOf("Speech"), "You will lose " + loss(3404) + " and " + loss(3409) + "!");
  EXPECT_TRUE(Sees("_Balloon") && Sees("_Magma") && !Sees("_LevelResurreclShow"));
  EXPECT_EQ(Child("_Magma/Icon").Need<engine::Image>().PictureName(), "competitions/caramel")
      << "the picture by which the player knows Caramel Crossing from the map";
  Press("_Close");
  EXPECT_TRUE(Sees("_DoublingIndividualQuit") && !Sees("Speech"));
  EXPECT_THAT(losses, IsEmpty());
  Press("_Close");
  Wait(1);
  EXPECT_EQ(losses.size(), 1);
}

TEST_F(GivingUp, WithoutAListTheMultiplierWarnsTwice) {
  StakeBalloons(1);
  StakeMultiplier();
  GiveUp(12);
  EXPECT_TRUE(Sees("_DoublingIndividualQuit")) << "one win in the race is not listed on this form";
  Press("_Play");
  EXPECT_THAT(losses, IsEmpty());
  Press("_Play");
  Wait(1);
  EXPECT_EQ(losses.size(), 1);
}

TEST_F(GivingUp, NobodyIsAskedToPayForAMultiplierThatAnOldLevelHasCost) {
  StakeMultiplier();
  Lose(11);
  Press("_Close");
  EXPECT_THAT(Forms(), ElementsAre("LevelRestartUIForm"));
}

TEST_F(GivingUp, NobodyIsAskedToPayForAStreakThatWasLostWithoutAConnection) {
  StakeBalloons(3);
  Lose();
  Press("_Close");
  EXPECT_EQ(TextOf("_BalloonText"), "3/4");
  Press("_Close");
  TapPlay();
  RunOut();
  Press("_Close");
  EXPECT_THAT(Forms(), ElementsAre("LevelRestartUIForm"));
}

TEST_F(GivingUp, ThinkingBetterOfItCostsNothingAndRestartsTheSteps) {
  tests::SetLadder(context, 2);
  GiveUp(12);
  EXPECT_TRUE(Sees("Stage2") && !Sees("Stage1"));
  EXPECT_FALSE(BoardTakesInput());
  Back();
  EXPECT_TRUE(BoardTakesInput());
  Ask();
  EXPECT_TRUE(Sees("_UI1"));
  Press("_Play");
  EXPECT_THAT(losses, IsEmpty());
}

TEST_F(GivingUp, AHardLevelsPiecesAreAtStakeTwice) {
  drawing = "moves 20  goals Deriz1 900";
  tests::SetCollectEvent(context, 1);
  Reach(kHard);
  Enter(kHard);
  const auto cleared = [&] { return app.eliminate.GetItemDestroyCount(deriz::EliminateItemType::Deriz1); };
  while (cleared() == 0) {
    deriz::Touch(Board(), deriz::HintedMove(Board()).value());
    Settle();
  }
  Ask();
  Press("_Play");
  EXPECT_EQ(TextOf("_CollectText"), engine::ToText(2 * cleared()));
}

TEST_F(GivingUp, ALevelThatWasGivenUpEndsOnce) {
  Enter(11);
  deriz::Touch(Board(), deriz::HintedMove(Board()).value());
  Ask();
  EXPECT_EQ(TextOf("_LifeNum"), "-1");
  EXPECT_EQ(TextOf("Question"), "If you leave now, you'll lose a life!");
  Tap("_Play");
  Wait(10);
  EXPECT_THAT(Forms(), ElementsAre("LevelRestartUIForm"));
  EXPECT_THAT(losses, ElementsAre(FieldsAre(11, EliminateFailData::kGivenUp, false)));
  ASSERT_EQ(tracked["dungeon_quit"].size(), 25);
  EXPECT_EQ(tracked["dungeon_quit"][20], "900");
  EXPECT_EQ(TimesSent("MESSAGE_FINISH_ELIMINATE_GAME"), 0);
}

TEST_F(GivingUp, ARetryTakesALifeAndTheChosenProps) {
  Reach(kHard);
  Give(PLANES, 2);
  GiveUp(kHard);
  EXPECT_EQ(TextOf("Title"), "Level 60");
  EXPECT_EQ(TextOf("_SelectBoosters"), app.language.GetLanguageStr(104));
  Back();
  Tap("Planes");
  TapPlay();
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_EQ(std::tuple(Lives(), Has(PLANES), OnBoard(EliminateItemType::Missle)), std::tuple(3, 1, 2));
  EXPECT_EQ(app.eliminate.GetLevelBasicInfor().difficulty, deriz::LevelDifficulty::Hard);
  EXPECT_TRUE(BoardTakesInput() && app.temporary.IsInLevel);
}

TEST_F(GivingUp, ARetryWithoutALifeTakesNothing) {
  Give(LIFE, -1);
  Give(LIFE, -3);
  Give(BOMB, 1);
  GiveUp(12);
  Tap("Bomb");
  Tap("_Play");
  EXPECT_THAT(Forms(), ElementsAre("LevelRestartUIForm", "MoreLivesUIForm"));
  EXPECT_EQ(TextOf("_RefillText"), "600");
  EXPECT_EQ(Has(BOMB), 1);
}

TEST_F(GivingUp, TheRetryVideoTakesTheLifeFirstAndBringsTwoProps) {
  videos.ready = true;
  GiveUp(12);
  Tap("_ADPlay");
  EXPECT_THAT(videos.shown, ElementsAre("tryagain"));
  EXPECT_EQ(Lives(), 3);
  videos.finish();
  Settle();
  EXPECT_EQ(std::tuple(Lives(), OnBoard(EliminateItemType::Bomb), OnBoard(EliminateItemType::Missle)),
            std::tuple(3, 1, 1));
}

TEST_F(GivingUp, AVideoThatDoesNotComeTakesNoLife) {
  videos.ready = true;
  GiveUp(12);
  videos.ready = false;
  for (int tap = 0; tap < 3; ++tap) {
    Press("_ADPlay");
    Back();
  }
  EXPECT_EQ(Lives(), 4);

  videos.ready = true;
  Tap("_ADPlay");
  Tap("_ADPlay");
  EXPECT_EQ(Lives(), 3) << "the second tap came while the video was on its way";
  Wait(5);
  Tap("_Close");
  EXPECT_EQ(Lives(), 4);
}

TEST_F(GivingUp, AVideoThatNeverComesHasPaidForThePlayAfterIt) {
  videos.ready = true;
  GiveUp(12);
  Tap("_ADPlay");
  TapPlay();
  EXPECT_FALSE(app.temporary.IsInLevel) << "it may still come";
  Wait(5);
  TapPlay();
  EXPECT_EQ(std::pair(Lives(), app.temporary.IsInLevel), std::pair(3, true));
  videos.cancel();

  Ask();
  Press("_Play");
  Tap("_ADPlay");
  videos.cancel();
  TapPlay();
  EXPECT_EQ(Lives(), 1) << "a cancelled video costs its life";
}

TEST_F(GivingUp, UnlimitedLivesAreNotLost) {
  Give(UNLIMITEDLIFE, 3600);
  Enter(12);
  Ask();
  EXPECT_EQ(TextOf("Question"), "If you leave now, the level counts as lost.");
  Press("_Play");
  EXPECT_EQ(TextOf("_LifeNum"), "∞");
  TapPlay();
  EXPECT_EQ(std::pair(Lives(), app.temporary.DepositLife), std::pair(5, 0));
}

TEST_F(GivingUp, TheFirstLevelsCostNoLife) {
  Reach(5);
  Lose(5);
  Press("_Close");
  EXPECT_EQ(std::pair(TextOf("_LifeNum"), Lives()), std::pair(std::string("∞"), 5));
}

TEST_F(GivingUp, OnlyANewLevelPutsTheWinStreakAtStake) {
  Reach(kHard);
  Get<WinStreakServices>().JoinActivity();
  Get<WinStreakServices>().SetWinStreakCount(3);
  Enter(kHard);
  Ask();
  EXPECT_TRUE(Sees("WinStreakFailTips"));
  Back();
  app.temporary.InNewLevel = false;
  Ask();
  EXPECT_FALSE(Sees("WinStreakFailTips"));
}

TEST_F(GivingUp, AStageOfTheCompetitionIsRetriedUnderItsOwnNumber) {
  OpenStage(7);
  TapPlay();
  Ask();
  EXPECT_TRUE(Sees("Hard"));
  Press("_Play");
  EXPECT_EQ(TextOf("Title"), "Trophy level 7");
  TapPlay();
  EXPECT_EQ(app.eliminate.GetLevelBasicInfor().level, kStage);
}

TEST_F(GivingUp, TheWayToTheMapOpensAfterTheFirstLevels) {
  Reach(5);
  Lose(5);
  Press("_Close");
  EXPECT_FALSE(Sees("_Close"));
  Reach(6);
  TapPlay();
  RunOut();
  Press("_Close");
  Tap("_Close");
  EXPECT_FALSE(Shows("LevelRestartUIForm") || app.temporary.IsInLevel);
  EXPECT_EQ(app.eliminate.GetManager().Run(), nullptr);
  EXPECT_EQ(TimesSent("MESSAGE_LEVEL_FAIL_BACK_TO_MAIN_UI_FORM"), 1);
}

}  // namespace
}  // namespace game
