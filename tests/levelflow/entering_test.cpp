#include "deriz/manager/eliminate_manager.h"
#include "engine/sound/sounds.h"
#include "engine/ui/rect.h"
#include "features/ladder/third_order_activity_services.h"
#include "frame/constants/storage_keys.h"
#include "frame/sound_mgr.h"
#include "levelflow/board_lock.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "levelflow/strategy/low_difficulty_level_optimization_services.h"
#include "tests/levelflow/level_road.h"
#include "tests/support/progression.h"

namespace game {
namespace {

using enum GameDataEnum;
using deriz::EliminateItemType;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Entering : testing::Test, StartedRoad {
  Entering() { Reach(12); }
};

TEST_F(Entering, ChosenPropsArePaidAndStandOnTheBoard) {
  Give(BOMB, 2);
  Give(PLANES, 1);
  Give(CUBE, 1);
  OpenFront(12);
  for (const char* slot : {"Bomb", "Planes", "Cube", "Cube"}) Tap(slot);
  EXPECT_EQ(Has(BOMB), 2);
  TapPlay();

  EXPECT_THAT((std::vector{Has(BOMB), Has(PLANES), Has(CUBE), Lives()}), ElementsAre(1, 0, 1, 4));
  EXPECT_EQ(OnBoard(EliminateItemType::Bomb), 1);
  EXPECT_EQ(OnBoard(EliminateItemType::Missle), 2);
  EXPECT_EQ(OnBoard(EliminateItemType::Exchange), 0);
  EXPECT_EQ(Progress(12).EnterNum, 1);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_TRUE(Board().IsWholeInteractionEnabled());
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Entering, WhatIsUnlimitedCostsNothing) {
  Give(BOMB, 2);
  Give(UNLIMITEDBOMB, 600);
  Give(UNLIMITEDLIFE, 600);
  Enter(12);
  EXPECT_EQ(OnBoard(EliminateItemType::Bomb), 1);
  EXPECT_EQ(Has(BOMB), 2);
  EXPECT_EQ(Lives(), 5);
  EXPECT_EQ(app.temporary.DepositLife, 0);
}

TEST_F(Entering, WithoutALifeNothingIsTaken) {
  Give(BOMB, 2);
  SpendLives(5);
  videos.ready = true;
  OpenFront(12);
  Tap("Bomb");
  for (const char* button : {"_Play", "_ADPlay"}) {
    Tap(button);
    EXPECT_THAT(Forms(), ElementsAre("LevelFrontUIForm", "MoreLivesUIForm")) << button;
    Back();
  }
  EXPECT_EQ(Has(BOMB), 2);
  EXPECT_THAT(videos.shown, IsEmpty());
  EXPECT_FALSE(app.temporary.IsInLevel);
}

TEST_F(Entering, ASlotFollowsItsUnlockAndItsUnlimitedTime) {
  Give(BOMB, 1);
  app.store.SaveObjectData(ProConst::FRONT_PROPS_UNLOCK, false);
  OpenFront(12);
  Tap("Bomb");
  EXPECT_TRUE(Sees("Bomb/Body/Locked"));
  EXPECT_FALSE(Sees("Bomb/Body/Highlight") || Sees("_SelectBoosters"));

  app.store.SaveObjectData(ProConst::FRONT_PROPS_UNLOCK, true);
  Give(UNLIMITEDBOMB, 5);
  EXPECT_TRUE(Sees("Bomb/Body/Timer"));
  EXPECT_TRUE(Sees("Bomb/Body/Highlight"));
  Wait(8);
  EXPECT_TRUE(Sees("Bomb/Body/Stock"));
  for (const char* mark : {"Bomb/Body/Tick", "Bomb/Body/Stock"}) {
    Tap("Bomb");
    EXPECT_TRUE(Sees(mark) && Sees("Bomb/Body/Highlight")) << mark;
  }
  TapPlay();
  EXPECT_EQ(OnBoard(EliminateItemType::Bomb), 0);
}

TEST_F(Entering, AVideoBringsABombAndAMissileOnce) {
  videos.ready = true;
  OpenFront(12);
  EXPECT_EQ(engine::Rect::Of(Child("_Play")).Width(), 280);
  Tap("_ADPlay");
  EXPECT_EQ(Lives(), 5);
  videos.finish();
  Settle();
  videos.finish();
  EXPECT_EQ(Lives(), 4);
  EXPECT_EQ(OnBoard(EliminateItemType::Bomb), 1);
  EXPECT_EQ(OnBoard(EliminateItemType::Missle), 1);

  Levels().CloseLevel();
  Reach(kCoins);
  OpenFront(kCoins);
  EXPECT_FALSE(Sees("_ADPlay"));
  EXPECT_TRUE(Sees("CoinLevel"));
}

TEST_F(Entering, TheCupAsksForALifeBeforeItsVideoToo) {
  videos.ready = true;
  SpendLives(5);
  OpenStage(1);
  Tap("_ADPlay");
  EXPECT_TRUE(Shows("MoreLivesUIForm"));
  EXPECT_THAT(videos.shown, IsEmpty());
}

TEST_F(Entering, TheMoveBudgetAddsUp) {
  app.tables.ParseOneDataCollection("LowDifficultyLevelOptimization_Sheet1",
                                    "id\tlevel\tStartlevel\tType\tStep\n1\t1,2\t30,30\t1\t3\n");
  app.tables.ParseOneDataCollection("CompetitionLevel_Sheet1", "id\tType\tlevel\n1\t1\t30\n");
  Reach(kWithSheetMove);
  Progress(1).RemainingSteps = 4;
  Progress(kWithSheetMove).Steps = -2;

  Enter(kWithSheetMove);
  EXPECT_EQ(app.eliminate.GetCurrentStepCount(), 22);
  Levels().EnterGame(kWithSheetMove, deriz::LevelDifficulty::Normal, {});
  Settle();
  EXPECT_EQ(app.eliminate.GetCurrentStepCount(), 22) << "a refused entry adds nothing to the level on show";

  Levels().CloseLevel();
  OpenStage(1);
  TapPlay();
  EXPECT_EQ(app.eliminate.GetCurrentStepCount(), 21);
}

TEST_F(Entering, TheCubSobsAsTheLevelOpensUnlessSoundsAreOff) {
  drawing = "moves 20  goals MiniGameSoap 3";
  int sobs = 0;
  const engine::Hold listening =
      scene.sounds.played.On([&](std::string_view clip) { sobs += clip == "deriz/baby/BabySob"; });
  app.sound.SetSound(false);
  Enter(12);
  EXPECT_EQ(sobs, 0);

  Levels().CloseLevel();
  app.sound.SetSound(true);
  Enter(12);
  EXPECT_EQ(sobs, 1);
}

TEST_F(Entering, ALevelThatCannotBeLoadedCostsNothing) {
  Reach(kBroken);
  Give(BOMB, 2);
  OpenFront(kBroken);
  Tap("Bomb");
  TapPlay();
  EXPECT_EQ(Has(BOMB), 2);
  EXPECT_EQ(Lives(), 5);
  EXPECT_TRUE(Shows("MainUIForm"));
  EXPECT_FALSE(app.temporary.IsInLevel);
  EXPECT_FALSE(tracked.contains("enter_dungeon"));
  EXPECT_THAT(errors, Contains(HasSubstr("level 63 cannot be loaded")));
}

TEST_F(Entering, AStageShowsAndPlaysItsOwnLevelWithoutProgress) {
  OpenStage(3);
  EXPECT_EQ(TextOf("Title"), "Trophy level 3");
  EXPECT_EQ(TextOf("Target1/Show/Count"), "7");
  EXPECT_FALSE(Sees("Target2"));
  EXPECT_TRUE(Sees("HardLabel"));
  TapPlay();
  EXPECT_EQ(app.eliminate.GetLevelBasicInfor().level, kStage);
  EXPECT_EQ(Get<AllLevelData>().CurrentMaxLevel(), 12);
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Entering, TheSuperHardPanelGrowsOnce) {
  Reach(kSuperHard);
  OpenFront(1);
  const engine::Rect& window = engine::Rect::Of(Child("Window"));
  const engine::Vec2 plain = window.Size();
  OpenFront(kSuperHard);
  OpenFront(kSuperHard);
  EXPECT_EQ(window.Size(), plain + engine::Vec2(25, 25));
  Back();
  EXPECT_EQ(window.Size(), plain);
}

TEST_F(Entering, ClosingRunsTheEndActionButLeavesNoMandatoryLevel) {
  int ends = 0;
  LevelFrontUIForm::ShowFrontUI(context, [&] { ++ends; });
  EXPECT_EQ(TextOf("Title"), "Level 12");
  Back();
  EXPECT_THAT(Forms(), IsEmpty());

  Reach(121);
  LevelFrontUIForm::ShowFrontUI(context, [&] { ++ends; });
  OpenFront(121, [&] { ++ends; });
  EXPECT_THAT(Forms(), IsEmpty()) << "the trophy isn't a level";

  Reach(3);
  OpenFront(3, [&] { ++ends; });
  EXPECT_FALSE(Sees("_Close"));
  Back();
  EXPECT_TRUE(Shows("LevelFrontUIForm"));
  EXPECT_EQ(ends, 4);
}

TEST_F(Entering, BeyondTheMapTheTrophysStageRunsTheEndActionOnlyWhenItIsClosed) {
  Reach(121);
  Get<CompetitionServices>().SetPopUp();
  int ends = 0;
  LevelFrontUIForm::ShowFrontUI(context, [&] { ++ends; });
  EXPECT_EQ(TextOf("Title"), "Trophy level 1");
  EXPECT_EQ(ends, 0);
  Back();
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_EQ(ends, 1);
}

TEST_F(Entering, IsReported) {
  Give(CION, 70);
  Give(BOMB, 1);
  Give(PLANES, 2);
  Give(CUBE, 3);
  Give(HAMMER, 4);
  Give(DICE, 5);
  Progress(7).WinNum = 2;
  Enter(7);
  EXPECT_THAT(tracked["dungeon_strategy"], ElementsAre("7", "", "0"));
  EXPECT_THAT(tracked["EnterLevel"], ElementsAre("7"));
  EXPECT_THAT(
      engine::Join(tracked["enter_dungeon"], "|"),
      testing::MatchesRegex(R"(7\|Normal_1\|\|\|0\|\|\|\|False\|False\|False\|3\|0\|False\|70\|1\|2\|3\|4\|0\|0\|5\|)"
                            R"(\|user_activeLevel_.\|)"));
  EXPECT_EQ(TimesSent("Message_Update_Enter_Game"), 1);
  EXPECT_EQ(TimesSent("Message_Update_Level_Strategy_Consume"), 0) << "an older level uses up no rule";
}

TEST_F(Entering, AStuckBoardIsReplayedForFreeWithWhatItUsedAndWhatWasBought) {
  Give(HAMMER, 2);
  Enter(12);
  deriz::Host& host = app.eliminate.GetManager().host;
  host.OnPropUsed(deriz::PropType::Hammer);
  EXPECT_EQ(Has(HAMMER), 1);
  Give(DICE, 3);
  host.RefreshToMany(5);
  Wait(0.3);
  Back();
  Tap("_GreenButton");
  Settle();
  EXPECT_THAT((std::vector{Has(HAMMER), Has(DICE), Lives(), Progress(12).EnterNum}), ElementsAre(2, 3, 4, 2));
  EXPECT_EQ(TimesSent("Message_Update_Enter_Game"), 1);
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Entering, TheBoardWaitsForTheLastLockEvenInANewLevel) {
  Enter(12);
  engine::Hold first = Get<BoardLock>().Take(), second = Get<BoardLock>().Take();
  first.End();
  EXPECT_FALSE(Board().IsWholeInteractionEnabled());
  Levels().Retry(12, deriz::LevelDifficulty::Normal, {});
  EXPECT_FALSE(Board().IsWholeInteractionEnabled());
  second.End();
  EXPECT_TRUE(Board().IsWholeInteractionEnabled());
}

struct WinLadder : testing::Test, LevelRoad {
  WinLadder() {
    Begin();
    Reach(12);
    tests::SetLadder(context, 2);
  }
};

TEST_F(WinLadder, TakesThePlaceOfTheGoalsBringsItsPropsAndIsStaked) {
  OpenFront(12);
  EXPECT_TRUE(Sees("_LevelFrontThirdOrderActivity"));
  EXPECT_FALSE(Sees("_Target"));

  using enum deriz::PrePropType;
  const LevelProps props = TakeProps(context, std::vector{UNLIMITEDCUBE, NORMAL}, true, "test");
  EXPECT_THAT(props.prePropTypesList, ElementsAre(Bomb, Missle, Exchange));
  EXPECT_THAT(props.activityProps, ElementsAre(Bomb, Line));
  EXPECT_EQ(props.activityPropSendShowStyle, deriz::ActivityPropSendShowStyle::Three2);
  EXPECT_EQ(Get<ThirdOrderActivityServices>().GetStage(), ThirdOrderActivityStageEnum::NoStage);
}

TEST(LowDifficulty, TheFirstRowThatFitsGivesItsMovesAndVariant) {
  using Adjustment = LowDifficultyLevelOptimizationServices::Adjustment;
  using enum engine::PlatformKind;
  // Levels 20 to 27 were won with 2 moves left each. Levels 28 and 29 were never won and count as the average: 20 in
  // all.
  const struct {
    const char* name;
    const char* rows;
    Adjustment expected;
    engine::PlatformKind platform = Android;
    ABCDTagEnum group = ABCDTagEnum::A;
    int level = 30;
  } cases[] = {
      {"the average fills gaps", "1\t20,29\t30,70\t=20\t1\t2\t3\n", {3, deriz::PlayerType::B}},
      {"all conditions count", "1\t20,29\t30,70\t<=20,>20\t1\t0\t3\n2\t20,29\t30,70\t<>5\t1\t0\t-1\n", {-1}},
      {"other levels", "1\t20,29\t31,70\t\t1\t0\t3\n", {}},
      {"nothing measured ends the search", "1\t1,5\t30,70\t\t1\t0\t3\n2\t20,29\t30,70\t\t1\t0\t4\n", {}},
      {"Android compares the kind", "1\t20,29\t30,70\t\t2\t0\t3\n", {}},
      {"iOS does not", "1\t20,29\t30,70\t\t2\t0\t3\n", {3}, IOS},
      {"group D", "1\t20,29\t30,70\t\t1\t0\t3\n", {}, Android, ABCDTagEnum::D},
      {"a coin level", "1\t20,29\t30,70\t\t4\t0\t3\n", {}, Android, ABCDTagEnum::A, LevelRoad::kCoins},
      {"broken rows", "1\t20\t30,70\t\t1\t0\t3\n2\t20,29\t30,70\t<x\t1\t0\t4\n3\t20,29\t30,70\t\t1\t0\t5\n", {5}},
  };
  for (const auto& c : cases) {
    StartedRoad road(c.platform, c.group);
    road.Reach(30);
    for (int level = 20; level <= 27; ++level) road.Progress(level).RemainingSteps = 2;
    road.app.tables.ParseOneDataCollection(
        "LowDifficultyLevelOptimization_Sheet1",
        std::string("id\tlevel\tStartlevel\tJudgingConditions\tType\tBranch\tStep\n") + c.rows);
    EXPECT_EQ(road.Get<LowDifficultyLevelOptimizationServices>().GetStep(c.level), c.expected) << c.name;
  }
}

}  // namespace
}  // namespace game
