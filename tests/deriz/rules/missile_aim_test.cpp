#include <set>

#include "tests/deriz/rules/still_board.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;

std::string Aim(StillBoard& board, EliminateItemType missile = Missle) {
  int score = 0;
  const EliminateGrid* target = board.run.rules.FindMostDestroyGrid(true, score, missile);
  return Name(target) + " for " + std::to_string(score);
}

TEST(MissileAim, ACellsScoreIsTheWeightOfItsPieces) {
  struct Case {
    const char* drawing;
    int score;
    EliminateItemType missile = Missle;
  };
  const Case cases[] = {
      {"1", 0},
      {"goals 1 5 \n 1", 100},
      {"Exchange", -100},
      {"goals Jam 1 \n 1+Jam+CoverIce1", 140},
      {"goals Jam 1 \n 1+Jam+CoverGrass", 10},
      {"goals Grass 1 \n -", 120},
      {"goals Grass 1 \n Grass", 0},
      {"missile Locker1 40 90 \n Locker2", 40},
      {"missile Locker1 40 90 \n Locker2", 20, Rocket},
      {"missile ObstacleColorRed2 7 7 \n ObstacleColorGreen2", 7},
      {"goals DoughNut 1 \n DoughNut+Locker1", 230},
      {"FishBowlWithFish3", 0},
      {"goals Fish 1 \n FishBowlWithFish3", 120},
      {"goals Fish 1 \n FishBowlWithFish3", 120, Rocket},
      {"goals CoverIce1 1 \n CoverIce2", 120},
      {"goals Fish 1 missile FishBowlWithFish3 5 60 \n FishBowlWithFish3", 60},
      {"1 2 \n tutorial \"\" aim 0,1", MissileAim::kNoTarget},
  };
  for (const auto& [drawing, score, missile] : cases) {
    StillBoard board(drawing);
    EXPECT_EQ(board.run.rules.CountOneGridPriority(board.Cell(0, 0), false, missile), score) << drawing;
  }
}

TEST(MissileAim, NoMoreMissilesGoToAPieceThanItHasLives) {
  StillBoard board("ObstacleTwo Cookie1");
  EXPECT_EQ(Aim(board), "0,0 for 50");
  board.Cell(0, 0).MissleLock(true, true);
  EXPECT_EQ(Aim(board), "0,0 for 50");
  board.Cell(0, 0).MissleLock(true, true);
  EXPECT_EQ(Aim(board), "0,1 for 20");
}

TEST(MissileAim, ADoughnutMakesItsWayDownWorthHittingEvenOnARingOfPortals) {
  for (const char* line : {"", "portal 0,0 to 3,0"}) {
    StillBoard board("goals DoughNut 1 \n 3 \n DoughNut \n 1 \n 2 \n" + std::string(line));
    EXPECT_EQ(Aim(board), "1,0 for 200");
    EXPECT_EQ(board.run.rules.CountOneGridPriority(board.Cell(0, 0), true, Missle), 199);
    EXPECT_EQ(board.run.rules.CountOneGridPriority(board.Cell(2, 0), true, Missle), 0);
  }
}

TEST(MissileAim, ACarriedPieceAddsTheCellsThatItWouldHit) {
  StillBoard board(
      "-           - - - Cookie1 Cookie1 Cookie1 \n"
      "-           - - - -       Cookie1 -       \n"
      "ObstacleOne - - - -       Cookie1 -       \n"
      "weight 1 2,5");
  EXPECT_EQ(Aim(board), "0,0 for 50");
  EXPECT_EQ(Aim(board, Horizon), "0,0 for 120");
  EXPECT_EQ(Aim(board, Vertical), "0,0 for 100");
  EXPECT_EQ(Aim(board, Bomb), "0,0 for 550");
  board.Piece(0, 0).Dying();
  EXPECT_EQ(Aim(board, Horizon), "2,5 for 80");
  EXPECT_EQ(Aim(board, Vertical), "2,5 for 80");
  EXPECT_EQ(Aim(board, Bomb), "2,5 for 300");
}

TEST(MissileAim, AnObjectThatTakesOneHitCountsOnceInALineOrABlast) {
  StillBoard board("- - - ObstacleOne \n Cookie1 Cookie1 - - \n weight 1 0,0");
  EliminateItem& whole = board.Piece(1, 3);
  whole.JustSetItemListeners({board.Piece(0, 0), board.Piece(0, 1)});
  board.Cell(1, 3).RemoveItem(&whole, true);
  for (int w : {0, 1}) board.Piece(0, w).SetItemController(&whole);
  EXPECT_EQ(Aim(board, Horizon), "0,0 for 100");
  EXPECT_EQ(Aim(board, Bomb), "0,0 for 550");
}

TEST(MissileAim, TiesGoToTheHeavierCellsAndThenToChance) {
  StillBoard board("1 2 3 4 \n weight 3 0,1-2");
  std::set<std::string> chosen;
  for (int i = 0; i < 40; ++i) chosen.insert(Aim(board));
  EXPECT_THAT(chosen, ElementsAre("0,1 for 0", "0,2 for 0"));
}

}  // namespace
}  // namespace deriz
