#include "tools/levels/playability.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "deriz/board/level/drawn_level.h"
#include "engine/core/format.h"

namespace tools {
namespace {

TEST(Playability, NamesWhatKeepsALevelFromBeingWon) {
  struct Case {
    std::string_view drawing, faults;
  };
  constexpr Case kCases[] = {
      {"goals 1 5, 2 5, 3 5, Bomb 2\n? ?", ""},
      {"? ?", "a level needs one to four goals"},
      {"goals 1 5, 2 5, 3 5, 4 5, 5 5\n? ?", "a level needs one to four goals"},
      {"goals 1 5  moves 0\n? ?", "a level needs moves"},
      {"goals 1 0\n? ?", "the goal Deriz1 asks for nothing"},
      {"goals Cookie1 1, Cookie2 1\nCookie1 Cookie2", "the goal Cookie1 is repeated; the goal Cookie2 is repeated"},
      {"goals MoveBox1 1, Virus 1, Fish 1, Cherry 9\nMoveBox1 Virus FishBowlWithFish1\ndye 1 0", ""},
      {"goals Collector 1\n? ?",
       "the goal Collector has no icon; the goal Collector is out of reach: there are only 0"},

      // What is in reach.
      {"goals 6 1\n? ?", "the goal Deriz6 is out of reach: there are only 0"},
      {"goals ObstacleOne 2\nObstacleOne ObstacleThree", ""},
      {"goals ObstacleOne 3\nObstacleOne ObstacleThree", "the goal ObstacleOne is out of reach: there are only 2"},
      {"goals PiggyBank 30\n? PiggyBank", ""},
      {"goals Cookie1 30\n? ?\nspawner 0 ?:9 Cookie3:1", ""},
      {"goals Cookie1 3\n? ?\nspawner 0 first Cookie1 ?:9 Cookie1:0",
       "the goal Cookie1 is out of reach: there are only 1"},
      {"goals Coin 0\n? Coin", ""},
      {"goals Coin 0\n? ?", "the goal Coin is out of reach: there are only 0"},

      // What objects and generators give.
      {"goals Coke 7\n? ?\n? ?\nitem Coke at 1,0 parts CokeListener 0-1,0-1",
       "the goal Coke is out of reach: there are only 6"},
      {"goals Linker 3, Magnet 2\n? ? ?\n? ? ?\nitem Linker at 0,0 parts LinkListener2 0,0-2  item Magnet at 1,0 path "
       "1,1-2",
       ""},
      {"goals Cookie2 4, Popsicle 9, 6 9\nCookieBox Cookie1 PopsicleBucket Generator3", ""},
      {"goals Grass 3\n? ? ?+Grass", "the goal Grass is out of reach: there are only 2"},
      {"goals Acorn 3  generates MysteryBag1 here Acorn:1 Coin:1 always Acorn Acorn\n? MysteryBag1",
       "the goal Acorn is out of reach: there are only 2"},

      // Objects that can't work.
      {"goals 1 5\n? ? ?\nitem Magnet at 0,0 path 0,1-2  item Fragstone at 0,2 size 1 1",
       "page 1: Magnet at 0,0 overlaps another object"},
      {"goals 1 5\n? ? ?\nitem ConveyerBelt at 0,0 path 0,1  item Train at 0,2 path 0,1",
       "page 1: Train at 0,2 lies on a belt"},
      {"goals 1 5\n? ? ?\nitem ConveyerBelt at 0,0 path 0,2", "page 1: ConveyerBelt at 0,0 has a gap in its path"},
      {"goals Coke 6\n? ?\n? ?\nitem Coke at 1,0", "page 1: Coke at 1,0 lacks its parts or its path"},
      {"goals 1 5\n? ? ?\nitem GrassGenerator at 0,0 arm right 0,2",
       "page 1: GrassGenerator at 0,0 has a gap in its path"},
      {"goals 1 5\n? ? ?\nitem Magnet at 0,0 path 0,1", "page 1: Magnet at 0,0 needs three cells"},
      {"goals 1 5\n? ? ?\nitem Magnet at 0,0", "page 1: Magnet at 0,0 lacks its parts or its path"},
      {"goals 1 5\n? ? ?\nitem Train at 0,0 parts TrainPathListener 0,1-2",
       "page 1: Train at 0,0 lacks its parts or its path"},
      {"goals 1 5\n? ? JigsawBox\nitem Jigsaw at 0,0 size 2 1",
       "page 1: Jigsaw at 0,0 must be 2 x 2 at least; page 1: the jigsaws need 2 boxes"},
      {"goals 1 5\n? ?\nitem ChargeLightning at 0,0 parts ChargeLightningListener 0,0 collects ChargeLightningBattery "
       "2",
       "page 1: the lightnings need 2 batteries"},
      {"goals 1 5\n?+UnderGrass1 ?\nitem Letter2x1 at 0,0", "page 1: Letter2x1 at 0,0 is not wholly under mint"},
      {"goals 1 5\n? ?\nitem CollectRocketBlueLeft at 0,0 collects 2 5",
       "page 1: CollectRocketBlueLeft at 0,0 collects another colour than its own"},
      {"goals Penguin 1\n? ?\n? ?\n? ?\nitem Penguin at 2,0 parts PenguinListener 1-2,0-1  exit all", ""},
      {"goals Penguin 1\n? ?\n? ?\n? .\nitem Penguin at 2,0 parts PenguinListener 1-2,0-1  exit 0",
       "page 1: the penguin at 2,0 finds no exit"},
      {"goals DoughNut 3\n? ?\n? ?\nitem BearGenerator at 1,0 parts BearGeneratorListener 0-1,0-1  exit 0",
       "page 1: a doughnut thrown to 1,1 finds no exit"},

      // Pages.
      {"goals Cookie2 3\npage\nCookie1 Cookie1\nuntil Cookie2 2\npage\n? Cookie1", ""},
      {"goals Cookie2 3\npage\nCookie1 Cookie1\nuntil Cookie2 1\npage\n? Cookie1",
       "the goal Cookie2 is out of reach: there are only 2"},
      {"goals Cookie2 2\npage\n? Cookie1\nuntil Cookie2 2\npage\n? Cookie1",
       "page 1: the page's goal Cookie2 is out of reach"},
      {"goals Cookie2 1\npage\n? Cookie1\nuntil Cookie1 1\npage\n? ?", "page 1: \"until\" must call Cookie1 Cookie2"},
      {"goals 1 5\npage\n? ?\nuntil 2 5\npage\n? ?", "page 1: the level's goals don't cover Deriz2"},
      {"goals 1 5\npage\n? ?\npage\n? ?", "page 1: only the last page may lack \"until\""},

      // Exits, portals and spawners.
      {"goals DoughNut 1\nDoughNut ?\n? ?\nexit 0", ""},
      {"goals DoughNut 1\nDoughNut ?\n? ?\nexit 1", "page 1: a doughnut from 1,0 finds no exit"},
      {"goals DoughNut 1\nDoughNut ?\n. ?\nexit 1", ""},
      {"goals DoughNut 1\nDoughNut . ?\n? . ?\nportal 0 to 2  exit 2", ""},
      {"goals DoughNut 4\n? ?\n? ?\nspawner 1 ?:9 DoughNut:1\nexit 0", "page 1: a doughnut from 1,1 finds no exit"},
      {"goals 1 5\n? . ? . ?\n? . ? . ?\nportal 0 2 to 2 0",
       "page 1: the portal at 0,0 is part of a ring; page 1: the portal at 0,2 is part of a ring"},
      {"goals 1 5\n? ?\n? ?\nportal 0 to 1", "page 1: the portal at 0,0 is part of a ring"},
      {"goals 1 5\n? ?\n? ?\nportal 0 to 1  slide no", ""},
      {"goals Bomb 1\n? ?\n? ?\nfall right 0,0  fall up 0,1  fall left 1,1",
       "page 1: pieces fall in a ring through 0,0"},
      {"goals 1 5\n? ?\n? ?\nfall right 0,0  fall up 0,1", ""},
      {"goals 1 5\n? ?\nspawner 1 2:5 3:0 Coin:1", "page 1: the spawner at 0,1 has one colour"},
  };
  for (const auto& [drawing, faults] : kCases) {
    const deriz::DrawnLevel level = deriz::CompileDrawnLevel(drawing);
    EXPECT_EQ(engine::Join(PlayabilityFaults(level.cover.subLevels[0]), "; "), faults) << drawing;
  }
}

}  // namespace
}  // namespace tools
