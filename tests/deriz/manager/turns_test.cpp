// Moves, cascades, hints, shuffles, pages and lessons, on whole levels.
#include "engine/core/format.h"
#include "engine/draw/stage.h"
#include "engine/motion/skeleton.h"
#include "engine/system/input.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

using enum EliminateDirection;
using Item = EliminateItemType;
using Sound = EliminateSoundType;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

const std::map<Coord, std::string> kBombInCorner = {{{0, 0}, "Bomb"}};
// With these pieces on board T, swapping (0, 1) to the right makes a row of three.
const std::map<Coord, std::string> kOneMatch = {{{0, 1}, "6"}, {{0, 3}, "6"}, {{0, 4}, "6"}};

TEST(Turns, ATapFiresASpecialPieceAsOneMove) {
  const struct {
    std::map<Coord, std::string> pieces;
    int removed, score;
  } kTaps[] = {
      {kBombInCorner, 8, 90},
      {{{{5, 4}, "Horizon"}}, 8, 60},
      {{{{5, 4}, "Vertical"}}, 11, 60},
      {{{{5, 4}, "Bomb"}, {{7, 6}, "Bomb"}}, 39, 270},
  };
  for (const auto& [pieces, removed, score] : kTaps) {
    SCOPED_TRACE(removed);
    LevelFrom level(BoardT(pieces));
    level.Tap(pieces.begin()->first);
    level.Settle();
    EXPECT_EQ(level.moveRemoved, removed);
    EXPECT_EQ(level.moveScore, score);
    EXPECT_EQ(level.game.GetCurrentStepCount(), 19);
    EXPECT_THAT(level.told, Contains("InteractionDone").Times(1));
  }
}

TEST(Turns, TheBoardIgnoresTouchesWhileTheDisplaySlidesIn) {
  MatchGame level;
  level.Show(BoardT(kBombInCorner));
  level.Step(76);
  level.Tap({0, 0});
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 0);
  level.Tap({0, 0});
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
}

TEST(Turns, ASwapWithoutEffectGoesBackAndCostsNothing) {
  LevelFrom level(BoardT(kBombInCorner));
  const Lines before = level.Board();
  const EliminateItem& piece = *level.Cell({5, 4}).GetDerizItem();
  level.Swap({5, 4}, Right);
  EXPECT_NEAR(level.Settle(), 0.4, 0.05);
  EXPECT_EQ(level.Board(), before);
  EXPECT_NEAR(Distance(piece.Position().XY(), level.Cell({5, 4}).Position().XY()), 0, 1e-4);
  EXPECT_EQ(level.game.GetCurrentStepCount(), 20);
  EXPECT_EQ(level.TimesHeard(Sound::SwitchFail), 2);
  EXPECT_THAT(level.told, IsEmpty());
}

TEST(Turns, AMoveCountsWhenThePiecesHaveChangedPlaces) {
  LevelFrom level(BoardT(kOneMatch));
  std::vector<Item> made;
  level.game.AddOnPropGenerateBySwitch([&](Item first, Item second) { made = {first, second}; });
  level.Swap({0, 1}, Right);
  EXPECT_NEAR(level.StepUntil([&] { return level.game.GetInteractionUsedCount() == 1; }), 0.2, 0.04);
  EXPECT_THAT(made, ElementsAre(Item::None, Item::None));
  EXPECT_THAT(level.told, IsEmpty()) << "its bookkeeping waits for the board";
}

TEST(Turns, TheStageRestsOnlyWhileTheBoardDoes) {
  LevelFrom level(BoardT(kOneMatch));
  engine::Stage& stage = level.scene.stage;
  level.Wait(11);
  stage.presented.Raise(engine::kStep);
  EXPECT_TRUE(stage.IsResting());
  level.Swap({0, 1}, Right);
  stage.presented.Raise(engine::kStep);
  EXPECT_FALSE(stage.IsResting());
}

TEST(Turns, NoMoreSwapsBeginThanThereAreMovesLeft) {
  auto pieces = kOneMatch;
  pieces[{11, 1}] = pieces[{11, 3}] = pieces[{11, 4}] = "5";
  for (const int moves : {1, 2}) {
    LevelFrom level(BoardT(pieces, "moves " + std::to_string(moves)));
    level.Swap({0, 1}, Right);
    level.Swap({11, 1}, Right);
    level.Settle();
    EXPECT_EQ(level.game.GetInteractionUsedCount(), moves);
    EXPECT_EQ(level.game.GetCurrentStepCount(), 0);
  }
}

// When a row is cleared, a line of four and a second line fall into place while the swapped pieces still slide.
TEST(Turns, ASwapIsJudgedByItsOwnMatchesAlone) {
  const struct {
    const char* overSecondLine;
    Coord from;
    EliminateDirection direction;
  } kSwaps[] = {{"1", {0, 8}, Left}, {"-", {0, 0}, Up}};
  for (const auto& [overSecondLine, from, direction] : kSwaps) {
    LevelFrom level(Lines{"page", "1 - - . - - - - -", engine::Format("1 - {0} . - - - - -", overSecondLine),
                          "2 3 2 . Horizon 3 4 2 3", "1 4 1 . 3 2 3 5 2", "1 3 1 . 5 1 1 4 1", "spawn none  slide no"});
    level.Tap({2, 4});
    level.Step(30);
    level.Swap(from, direction);
    level.Settle();
    EXPECT_EQ(level.game.GetInteractionUsedCount(), 2);
    EXPECT_EQ(level.TypeAt({0, 0}), Item::Horizon);
    EXPECT_EQ(level.TypeAt({1, 0}), Item::None) << "the four make one special piece, also if two of them are swapped";
  }
}

TEST(Turns, EachCascadeIsWorthMoreAndSoundsHigher) {
  LevelFrom level({"page", "- - 3 - -", "- - 2 - -", "- - 2 - -", "- - 1 - -", "- - 1 - -", "- 1 4 - -", "- 5 2 - -",
                   "- 4 3 - -", "- 5 3 . Bomb", "spawn none  slide no"});
  level.Swap({3, 1}, Right);
  level.Settle();
  EXPECT_EQ(level.moveScore, 30 + 60 + 90);
  EXPECT_EQ(level.moveRemoved, 9);
  for (const Sound sound : {Sound::Eliminate, Sound::Combo, Sound::Combo1}) EXPECT_EQ(level.TimesHeard(sound), 1);
  EXPECT_THAT(level.told, ElementsAre("InteractionDone"));
}

TEST(Turns, AMoveMadeBeforeTheBoardRestsFinishesTheOneBefore) {
  LevelFrom level(BoardT({{{11, 0}, "Bomb"}, {{11, 8}, "Bomb"}, {{0, 4}, "Bomb"}}));
  level.Tap({11, 0});
  level.Tap({11, 8});
  EXPECT_THAT(level.told, ElementsAre("InteractionDone"));
  level.Settle();
  EXPECT_THAT(level.told, ElementsAre("InteractionDone", "InteractionDone"));
  EXPECT_EQ(level.game.GetInteractionLeftCount(), 18);
}

TEST(Turns, TwoSpecialPiecesCombineAndCountForTheirGoal) {
  LevelFrom level(BoardT({{{5, 4}, "Bomb"}, {{5, 5}, "Horizon"}}, "goals CombineBombLine 2, Prop 9"));
  level.Swap({5, 4}, Right);
  level.Settle();
  EXPECT_THAT(level.told, Contains("PropGroup 9 10"));
  EXPECT_EQ(level.game.GetPropGroupTriggerCount(Item::Bomb, Item::Horizon), 1);
  EXPECT_EQ(level.game.GetCurrentTargetInfo()->at(0).count, 1);
  EXPECT_EQ(level.game.GetCurrentTargetInfo()->at(1).count, 7);
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
}

TEST(Turns, EitherPieceOfASwapMayReachItsExitOrItsDyeCell) {
  for (const auto& [piece, line] : {std::pair{"DoughNut", "exit 0"}, {"2", "dye 2 0,0"}}) {
    for (const Coord from : {Coord{0, 0}, {0, 1}}) {
      LevelFrom level(
          Lines{"goals DoughNut 2, Cherry 2", "page", engine::Format("1 {0} 1 1 . Bomb", piece), "spawn none", line});
      level.Swap(from, from.w == 0 ? Right : Left);
      level.Settle();
      const int left = level.Run().TargetCount(Item::DoughNut, true) + level.Run().TargetCount(Item::Cherry, true);
      EXPECT_EQ(left, 3) << line << " from " << from.w;
    }
  }
}

TEST(Turns, APageMayForbidTapsAtFirst) {
  LevelFrom level(BoardT({{{11, 0}, "Bomb"}, {{0, 8}, "Bomb"}}, "", "notap 1"));
  level.Tap({0, 8});
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 0);
  level.Swap({11, 0}, Right);
  level.Settle();
  level.Tap({0, 8});
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 2);
}

TEST(Turns, InputIsOnWhenNobodyBlocksIt) {
  LevelFrom level(BoardT(kBombInCorner));
  engine::Hold panel = level.Run().input.Bar();
  level.game.SetInteraction(false);
  level.game.SetInteraction(false);
  level.game.SetInteraction(true);
  level.Tap({0, 0});
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 0);
  panel.End();
  level.Tap({0, 0});
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
}

TEST(Turns, TheHintMovesAfterFiveSecondsOfCalm) {
  LevelFrom level(BoardT(kOneMatch));
  const Coord hinted = HintedMove(level.Run())->from;
  const auto moves = [&] {
    const EliminateGrid& cell = level.Cell(hinted);
    return Distance(cell.GetDerizItem()->object.Need("wave/show").World().XY(), cell.Position().XY()) > 0.001f;
  };
  EXPECT_NEAR(level.StepUntil(moves), 5, 0.2);

  level.Tap({8, 8});
  level.Wait(3);
  level.scene.input.Press({1, 1});
  level.Step();
  EXPECT_FALSE(moves());
  EXPECT_NEAR(level.StepUntil(moves), 5, 0.2) << "a touch beside the board restarts the wait";
  level.scene.input.Release({1, 1});
  level.Step();
  level.Swap({8, 7}, Right);
  level.Settle();
  EXPECT_NEAR(level.StepUntil(moves), 5, 0.2);
}

TEST(Turns, ABoardWithoutAMoveIsShuffledOrTheHostIsTold) {
  LevelFrom shuffled(BoardT());
  EXPECT_EQ(shuffled.TimesHeard(Sound::Refresh), 1);
  EXPECT_TRUE(HintedMove(shuffled.Run()));

  LevelFrom hopeless({"page", "1 2", "spawn none"});
  hopeless.Wait(2);
  EXPECT_THAT(hopeless.told, ElementsAre("RefreshTooMany 0"));
}

const Lines kTwoPages = {"goals Deriz1 6", "page left", "1 2 1 1 . Bomb", "spawn none  until Deriz1 3",
                         "page",           "2 1 3 1 1", "spawn none"};

TEST(Pages, ThePreviewGlidesFromTheLastPageToTheFirstWhichStartsAtOnce) {
  MatchGame level;
  level.Show(kTwoPages);
  EXPECT_FALSE(level.Run().Page().Root().Active());
  level.Wait(2.5);
  EXPECT_NEAR(level.Run().Page().Root().Position().x, -8.36 / 2, 0.01);
  EXPECT_NEAR(level.Settle(), 0.55, 0.05);
  EXPECT_EQ(level.Run().Page().Root().Position(), engine::Vec3());
}

TEST(Pages, SkeletonsStandStillWhileTheyMove) {
  MatchGame level;
  level.WriteAsset("clips/figure.clips", "clip die 0.5\nclip cracked 0.2\nclip whole 0.2\n");
  level.WriteAsset("templates/deriz/e_cook2.tpl",
                   "piece  + EliminateItem\n  wave\n    show\n"
                   "      spine  + Skeleton clips=figure  + EliminateSpine indexMap=0,1,2 loopMap=no,no,yes\n");
  level.Show({"page left", "1 2 1 1 . Cookie2", "spawn none  until Deriz1 3", "page", "2 1 3 1 1", "spawn none"});
  int loops = 0;
  auto& skeleton = *level.Run().Page().Root().All<engine::Skeleton>().at(0);
  const engine::Hold counting = skeleton.completed.On([&](int, std::string_view) { ++loops; });

  level.Wait(2.9);
  EXPECT_EQ(loops, 0);
  level.Wait(1);
  EXPECT_GT(loops, 0);

  level.Swap({0, 0}, Right);
  level.StepUntil([&] { return level.Run().pages.IsPageMove(); });
  loops = 0;
  level.Settle();
  EXPECT_EQ(loops, 0);
}

TEST(Pages, TheNextComesWhenThePagesOwnGoalsAreMet) {
  LevelFrom level(kTwoPages);
  level.Swap({0, 0}, Right);
  level.Settle();
  EXPECT_THAT(level.Board(), ElementsAre("2 1 3 1 1"));
  level.Swap({0, 1}, Right);
  level.Settle();
  EXPECT_EQ(level.told.back(), "Winned 0");
}

TEST(Lessons, AWaveAllowsOnlyItsOwnMoveAndOnlyAtTheFirstAttempt) {
  auto pieces = kOneMatch;
  pieces[{11, 8}] = "Bomb";
  const Lines drawing =
      BoardT(pieces, "", R"(tutorial "Look" about goals  tutorial "Too" about moves  tutorial "Swap" swap 0,1 0,2)");
  LevelFrom level(drawing);
  level.Tap({5, 5});
  level.Tap({5, 5});
  EXPECT_THAT(level.told, ElementsAre("TutoralStep 0", "TutoralStep 1")) << "a double tap skips no text";
  level.Settle();
  level.Tap({5, 5});
  EXPECT_THAT(level.told, ElementsAre("TutoralStep 0", "TutoralStep 1", "TutoralStep 2"));

  level.Tap({11, 8});
  level.Swap({0, 3}, Left);
  level.Use(PropType::Hammer, {0, 1});
  level.Settle();
  EXPECT_EQ(level.Removed(), 0);
  level.Swap({0, 2}, Left);
  level.Settle();
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1) << "either piece may be dragged";
  EXPECT_FALSE(level.Run().tutorial.ShouldTutoral());

  level.Show(drawing, LevelDifficulty::Normal, 2);
  level.Settle();
  level.Swap({0, 2}, Left);
  level.Settle();
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
}

TEST(Input, ATouchThatIsLiftedWhileTheHostForbidsItIsForgotten) {
  LevelFrom level(BoardT(kOneMatch));
  const auto pixel = [&](Coord at) { return level.Run().WorldToScreen(level.Cell(at).Position().XY()); };
  level.scene.input.Press(pixel({0, 2}));
  level.Step();
  level.Run().SetWholeInteraction(false);
  level.scene.input.Release(pixel({0, 2}));
  level.Step();
  level.scene.input.Press(pixel({0, 1}));
  level.Step();
  level.Run().SetWholeInteraction(true);
  level.scene.input.Release(pixel({0, 1}));
  level.Settle();
  level.Step(60);
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 0);
}

TEST(Lessons, TheTouchThatContinuesMakesNoMove) {
  auto pieces = kOneMatch;
  pieces[{11, 8}] = "Bomb";
  LevelFrom level(BoardT(pieces, "", R"(tutorial "Look")"));
  level.Tap({11, 8});
  level.Settle();
  EXPECT_FALSE(level.Run().tutorial.ShouldTutoral());
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 0);
  level.Step(15);  // else this would be a double tap
  level.Tap({11, 8});
  level.Settle();
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
}

}  // namespace
}  // namespace deriz
