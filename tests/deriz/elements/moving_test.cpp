// What moves pieces about, and objects that move themselves.
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/elements/wind.h"
#include "tests/deriz/elements/yard.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::IsEmpty;

std::vector<EliminateItemType> Row(const Yard& yard, int h, int from, int to) {
  std::vector<EliminateItemType> types;
  for (int w = from; w <= to; ++w) types.push_back(yard.TypeAt({h, w}));
  return types;
}

TEST(Belts, CarryAllButCloudsOneCellAMove) {
  Yard yard("", "item ConveyerBelt at 0,2 path 0,3-4",
            {{{0, 2}, "1+Jam"}, {{0, 3}, "2+CoverGrass"}, {{0, 4}, "Acorn"}});
  yard.QuietMove();
  EXPECT_THAT(Row(yard, 0, 2, 4), ElementsAre(Acorn, Deriz1, Deriz2));
  EXPECT_EQ(yard.Board(BoardDetail::All).back(), "- - Acorn:2 Jam:1+Deriz1:1+CoverGrass:1 Deriz2:1 - - - -");
  yard.Hammer({0, 3});
  EXPECT_THAT(Row(yard, 0, 2, 4), ElementsAre(Acorn, Deriz1, Deriz2)) << "a booster isn't a move";
}

TEST(Belts, ShiftOnceForEachOfSeveralHurriedMoves) {
  Yard yard("", "item ConveyerBelt at 0,0 path 0,1-8", {{{0, 0}, "1"}});
  for (int i = 0; i < 4; ++i) {
    yard.BeginQuietMove();
    yard.StepUntil([&] { return yard.TypeAt({11, 0}) == None && yard.TypeAt({11, 2}) == None; });
  }
  yard.Settle();
  EXPECT_EQ(yard.TypeAt({0, 4}), Deriz1);
  EXPECT_EQ(yard.Cell({0, 4}).GetDerizItem()->Position(), yard.Cell({0, 4}).Position());
}

TEST(Belts, WhatTheyBringAfterTheLastMoveStillWins) {
  Yard yard("DoughNut 1", "item ConveyerBelt at 0,2 path 0,3  exit 3", {{{0, 2}, "DoughNut"}});
  yard.Run().FreshTarget(Chicken, -99, false);
  yard.game.AddSteps(-99, true);
  yard.told.clear();
  yard.QuietMove();
  EXPECT_THAT(yard.told, ElementsAre("InteractionDone", "BonusTime", "Winned 0"));
}

TEST(Belts, AMilkCrateKeepsItsStateAsItRides) {
  Yard yard("", "item MilkConveyer at 2,2 path 2,3-4");
  yard.Hammer({2, 4});
  yard.QuietMove();
  EXPECT_EQ(yard.Board(BoardDetail::All)[9],
            "- - MilkConveyerListener:2 MilkConveyerListener:3 MilkConveyerListener:3 - - - -");
}

TEST(Blocks, APenguinFallsAsOneAndLeavesOnlyWhenThawed) {
  Yard yard("Penguin 1", Block(Penguin, {8, 2}) + "exit 0,2-3", {{{4, 3}, "ObstacleOne"}});
  EXPECT_THAT(yard.Objects(), ElementsAre("Penguin 6,2 2"));
  yard.Hammer({4, 3});
  EXPECT_THAT(yard.Objects(), ElementsAre("Penguin 1,2 2"));
  EXPECT_EQ(yard.Count(PenguinListener), 4);
  yard.Hammer({1, 3});
  EXPECT_EQ(yard.Count(PenguinListener), 0);
  EXPECT_EQ(yard.Goal(Penguin), 0);
}

TEST(Blocks, ABoxSlidesAsideButAPenguinDoesNot) {
  for (const auto& [type, text] : {std::pair(Diaper4, "Diaper4 1,1 1"), std::pair(Penguin, "Penguin 2,0 2")}) {
    const LevelFrom level({"page", "- - .", "- - -", ". - -", "spawn none", Block(type, {2, 0})}, 1);
    EXPECT_THAT(ObjectsText(level.Run().elements.Current()), ElementsAre(text));
  }
}

TEST(Blocks, PassPortalsOnlySideBySide) {
  const auto after = [](const std::string& portals) {
    return Yard("", Block(Diaper4, {2, 0}) + portals, Area({6, 4}, {8, 8}, ".", Area({0, 0}, {0, 1}, "."))).Objects();
  };
  EXPECT_THAT(after("portal 1,0-1 to 5,5-6"), ElementsAre("Diaper4 1,5 1"));
  EXPECT_THAT(after("portal 1,0-1 to 5,5 5,7"), ElementsAre("Diaper4 2,0 1"));
  EXPECT_THAT(after("portal 1,0 to 5,5"), ElementsAre("Diaper4 2,0 1"));
}

TEST(Blocks, KeepOffBelts) {
  Yard yard("", Block(Penguin, {8, 2}) + "item ConveyerBelt at 2,0 path 2,1-5");
  EXPECT_THAT(yard.Objects(), ElementsAre("Penguin 4,2 2"));
}

TEST(Wind, TurnsByTimeAlone) {
  MatchGame level;
  level.Show({"page", "- - -", "- - 1", "spawn none  slide no  wind 8 left"});
  const auto direction = [&] { return level.Cell({0, 2}).GetCurrentDirection(); };
  EXPECT_NEAR(level.StepUntil([&] { return direction() == EliminateDirection::Left; }), 1.3 + 8, 0.02);
  EXPECT_NEAR(level.StepUntil([&] { return direction() == EliminateDirection::Down; }), 8, 0.001);
  EXPECT_EQ(level.TypeAt({0, 0}), Deriz1);
  EXPECT_EQ(level.TimesHeard(EliminateSoundType::Wind), 3);
}

TEST(Wind, ACellThatItsMapLacksKeepsItsDirection) {
  EliminateLevelCoverData cover = CompileDrawnLevel("goals Chicken 1\npage\n- -\n- -\nspawn none  wind 1 left").cover;
  cover.subLevels[0].pages[0].wind.H0 = {{{EliminateDirection::None, EliminateDirection::Left}}};
  MatchGame level;
  level.hostTexts["Level/main/1.txt"] = ToCoverString(cover);
  level.game.Show(1, 1, LevelDifficulty::Normal);
  level.StepUntil([&] { return level.Cell({0, 1}).GetCurrentDirection() == EliminateDirection::Left; });
  EXPECT_EQ(level.Cell({0, 0}).GetCurrentDirection(), EliminateDirection::Down);
  EXPECT_EQ(level.Cell({1, 1}).GetCurrentDirection(), EliminateDirection::Down);
}

TEST(Wind, AGustSweepsDownAColumn) {
  const EliminatePageData page = CompileDrawnLevel("page\n-\n-\n-").cover.subLevels[0].pages[0];
  const Grid<float> delays = CountWindShowDelays(page, Grid(EliminateDirection::Down));
  EXPECT_FLOAT_EQ(delays(2, 0), 0);
  EXPECT_FLOAT_EQ(delays(0, 0), 0.2f);
}

TEST(Phonographs, CloseACellAMoveUntilTheyAreHit) {
  Yard yard("", "", {{{0, 6}, "Phonograph"}, {{0, 7}, "1"}, {{0, 8}, "2"}});
  const auto open = [&] { return std::pair(yard.Cell({0, 7}).CanSwitch(), yard.Cell({0, 8}).CanSwitch()); };
  yard.QuietMove();
  EXPECT_EQ(open(), std::pair(false, true));
  yard.QuietMove();
  yard.QuietMove();
  EXPECT_EQ(open(), std::pair(false, false));
  yard.Hammer({0, 6});
  yard.QuietMove();
  EXPECT_EQ(open(), std::pair(true, true));
  yard.QuietMove();
  EXPECT_EQ(open(), std::pair(false, true));
}

TEST(Phonographs, AMatchOfClosedCellsOpensThemAndThenGoes) {
  // The bomb keeps a move open. Without one the board would be shuffled, and look for matches again.
  Yard yard("", "item PhonographLeft at 0,8 path 0,5", {{{0, 0}, "Bomb"}, {{0, 5}, "1"}, {{0, 6}, "2"}, {{0, 7}, "1"}});
  yard.Put({0, 6}, Deriz1);
  yard.Run().loop.OnRefreshComplete();
  yard.Settle();
  EXPECT_EQ(yard.Count(Deriz1), 0);
}

TEST(Phonographs, BeginWithTheCellsThatTheLevelNames) {
  Yard yard("", "item PhonographLeft at 0,8 path 0,6", Area({0, 5}, {0, 7}, "Cookie3"));
  EXPECT_FALSE(yard.Cell({0, 7}).CanSwitch() || yard.Cell({0, 6}).CanSwitch());
  EXPECT_TRUE(yard.Cell({0, 5}).CanSwitch());
  yard.Hammer({0, 6});
  EXPECT_TRUE(yard.Cell({0, 7}).CanSwitch());
}

}  // namespace
}  // namespace deriz
