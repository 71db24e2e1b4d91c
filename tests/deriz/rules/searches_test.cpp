// Hints, the rehearsal and the cells for props.
#include <set>

#include "deriz/rules/rehearsal.h"
#include "tests/deriz/rules/ruled_page.h"

namespace deriz {
namespace {

using testing::ElementsAre;

std::string Describe(const std::optional<EliminateHintInfo>& hint) {
  if (!hint) return "none";
  std::string text = hint->switchFromGrid ? Name(hint->switchFromGrid) + " to " + Name(hint->switchToGrid) : "use";
  for (const EliminateGrid* grid : hint->otherGrids) text += " " + Name(grid);
  return hint->isDeriz ? text + " plain" : text;
}

TEST(Hints, TheBestMoveIsFound) {
  const std::pair<const char*, const char*> cases[] = {
      {"1 1 2 1", "0,3 to 0,2 0,0 0,1 plain"},
      {"- - 3 - \n 3 3 4 3 \n 1 1 2 1", "2,2 to 1,2 1,0 1,1 1,3"},
      {"1 1 3 1 \n 2 2 3 2", "1,3 to 1,2 1,0 1,1 plain"},
      {"2 2 3 2 \n - - - - \n 2 2 3 2", "0,3 to 0,2 0,0 0,1 plain"},
      {"WaterBalloon 2 WaterBalloon WaterBalloon", "0,0 to 0,1 0,2 0,3 plain"},
      {"1 1 2 1 \n wall right 0,2", "none"},
      {"1 1 2+CoverIce1 1", "none"},
      {"1 1 ObstacleOne 1", "none"},
      {"Bomb+CoverIce1 1 Missle", "use 0,2"},
      {"Exchange Bomb 1", "use"},
      {"Bomb - \n Exchange Missle", "0,0 to 1,0 1,0"},
      {"Exchange MoveBox1", "none"},
      {"Bomb ObstacleOne 1 2 \n notap 1", "none"},
      {"Exchange ObstacleOne 1 2 \n notap 1", "none"},
      {"ObstacleOne Bomb 1 \n notap 1", "0,1 to 0,2 0,2"},
  };
  for (const auto& [drawing, expected] : cases) {
    EXPECT_EQ(Describe(RuledPage(drawing).rules.FindMostHint()), expected) << drawing;
  }
}

TEST(Hints, ABallThatAPhonographHoldsIsNotAMove) {
  RuledPage board("Exchange 1 2");
  EXPECT_TRUE(board.rules.FindMostHint());
  board.Page().GetGrids()[Coord{0, 0}]->SetEnableSwitch(false);
  board.Page().GetGrids()[Coord{0, 0}]->SetEnableDoubleTap(false);
  EXPECT_FALSE(board.rules.FindMostHint());
}

std::vector<size_t> Sizes(const ShapesByFamily& families) {
  std::vector<size_t> sizes;
  for (const auto& shapes : families) sizes.push_back(shapes.size());
  return sizes;
}

TEST(Rehearsal, OverlappingShapesAreAllReported) {
  Grid<int> states;
  for (int w = 0; w < 5; ++w) states(0, w) = 0b10;
  const ShapesByFamily found = RehearsalDerizSynthetic(RuledPage("1 2").Page(), states, false);
  EXPECT_THAT(Sizes(found), ElementsAre(1, 0, 0, 2, 0, 3));
  EXPECT_EQ(found[kVerticalFamily][1].derizType, EliminateItemType::Deriz2);
  EXPECT_EQ(found[kVerticalFamily][1].cells, Shape{0b1111}.At({0, 1}));
  EXPECT_EQ(found[kVerticalFamily][1].syntheticIndexW, 2);
}

TEST(Rehearsal, ASwapAheadCountsOnlyIfItCanBeMade) {
  Grid<int> states;
  states(0, 1) = states(1, 1) = states(2, 0) = states(3, 1) = 0b100;
  const std::string rows = "? ? \n ? ? \n ? ? \n ? ? \n";
  const ShapesByFamily found = RehearsalDerizSynthetic(RuledPage(rows).Page(), states, true);
  ASSERT_THAT(Sizes(found), ElementsAre(0, 0, 0, 1, 0, 0));
  EXPECT_EQ(found[kVerticalFamily][0].cells, (Shape{2, 2, 1, 2}.At({})));
  EXPECT_EQ(found[kVerticalFamily][0].syntheticIndexH, 2);
  EXPECT_EQ(found[kVerticalFamily][0].syntheticIndexW, 1);
  EXPECT_TRUE(RehearsalDerizSynthetic(RuledPage(rows + "wall left 2,1").Page(), states, true)[kVerticalFamily].empty());
}

TEST(PropCells, OnlyUncoveredColoursAndEmptyCellsTakeAProp) {
  RuledPage board("1 - 2+CoverIce1 ObstacleOne Bomb 3 4");
  board.lessonShows.emplace()(0, 6) = true;
  const Grid<bool> free = board.rules.GetCanGenerateGrids();
  EXPECT_THAT(std::vector(free.begin(), free.begin() + 8), ElementsAre(1, 1, 0, 0, 0, 1, 0, 0));
  board.Piece(0, 5).SetSwitching(true);
  EXPECT_THAT(board.rules.GetCanGenerateGrids(1), ElementsAre(&board.Cell(0, 0)));
}

TEST(PropCells, CellsMostlyComeInPairsAndThoseOfABallSwapAreNeverFirst) {
  RuledPage board("2 3 4 2 3 \n 3 4 1 3 4 \n 1 1 2 1 1");
  int pairs = 0;
  for (int round = 0; round < 200; ++round) {
    const std::vector<EliminateGrid*> order = board.rules.GetCanGenerateGrids(2);
    ASSERT_EQ(std::set(order.begin(), order.end()).size(), 15u);
    ASSERT_NE(order[0]->GetDerizItem()->GetItemType(), EliminateItemType::Deriz1);
    pairs += std::abs(order[0]->hIndex - order[1]->hIndex) + std::abs(order[0]->wIndex - order[1]->wIndex) == 1;
  }
  EXPECT_NEAR(pairs, 168, 20);
}

}  // namespace
}  // namespace deriz
