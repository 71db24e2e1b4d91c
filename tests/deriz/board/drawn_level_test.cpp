#include "deriz/board/level/drawn_level.h"

#include <algorithm>

#include "deriz/board/level/level_text.h"
#include "deriz/words/grid.h"
#include "tests/support/test_scene.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using EliminateDirection::Down, EliminateDirection::Left;
using testing::ElementsAre;
using testing::StartsWith;
using testing::ThrowsMessage;

EliminatePageData PageOf(std::string_view drawing) { return CompileDrawnLevel(drawing).cover.subLevels[0].pages[0]; }

const EliminateGridData& CellAt(const EliminatePageData& page, int h, int w) {
  return *std::ranges::find(page.grids, Coord{h, w}, [](const auto& cell) { return Coord{cell.hIndex, cell.wIndex}; });
}

std::vector<Coord> NextCells(const EliminateGridData& cell) {
  std::vector<Coord> next;
  const int d = ToInt(cell.direction);
  for (int k = 0; k < 3 && cell.nextGridsH[d].nexts[k] != -1; ++k) {
    next.push_back({cell.nextGridsH[d].nexts[k], cell.nextGridsW[d].nexts[k]});
  }
  return next;
}

std::vector<Coord> Spawners(const EliminatePageData& page) {
  std::vector<Coord> cells;
  for (const EliminateGridData& cell : page.grids) {
    if (cell.spawners[ToInt(cell.direction)].direction == cell.direction) cells.push_back({cell.hIndex, cell.wIndex});
  }
  return cells;
}

TEST(DrawnLevel, EveryLineReachesItsRecord) {
  const DrawnLevel drawn = CompileDrawnLevel(engine::ReadFile(tests::Fixture("deriz/board/every_line.level")).value());
  const EliminateLevelData& level = drawn.cover.subLevels[0];
  EXPECT_EQ(drawn.number, 900);
  EXPECT_EQ(level.countDown, 22);
  EXPECT_THAT(level.targets, ElementsAre(EliminateTargetData{CoverIce1, 12}, EliminateTargetData{Deriz1, 20}));
  EXPECT_THAT(level.missleHitWeights, ElementsAre(5, -3, 20));  // the last for the goal's thicker ice
  EXPECT_THAT(level.generateDatas[0].mayTypes, ElementsAre(Missle, Horizon));
  EXPECT_EQ(drawn.cover.SubLevelIndex(3), 1);
  EXPECT_EQ(drawn.cover.subLevels[1].countDown, 30);
  EXPECT_EQ(drawn.cover.subLevels[1].targets, level.targets);

  const EliminatePageData& first = level.pages[0];
  EXPECT_EQ(first.grids.size(), 13u);
  EXPECT_EQ(CellAt(first, 1, 3).items[1].itemType, CoverIce1);
  EXPECT_EQ(CellAt(first, 0, 3).items[0].lifeCount, 4);
  EXPECT_TRUE(CellAt(first, 0, 2).items.empty());
  EXPECT_EQ(CellAt(first, 0, 2).exits[ToInt(Down)].direction, Down);
  EXPECT_FALSE((Coord{0, CellAt(first, 0, 0).clapBoards[ToInt(Left)].nextGridW}.OnBoard()));
  const EliminateSpwanData& spawner = CellAt(first, 2, 3).spawners[ToInt(Down)];
  EXPECT_THAT(spawner.itemTypes, ElementsAre(Deriz1, Deriz2, Deriz3, Coin));
  EXPECT_THAT(spawner.rates, ElementsAre(10, 10, 10, 2));
  EXPECT_THAT(spawner.sameTimeThresholds, ElementsAre(-1, -1, -1, 3));
  EXPECT_THAT(spawner.centernTypes, ElementsAre(Deriz1, Deriz1));
  EXPECT_THAT(CellAt(first, 2, 1).spawners[ToInt(Down)].rates, ElementsAre(100, 100, 50));
  const std::vector<TutoralWave>& steps = first.tutoralData.waves;
  EXPECT_THAT(steps[0].interactGridsW, ElementsAre(0, 1));
  EXPECT_TRUE(steps[0].isInOrder);
  EXPECT_FALSE(steps[1].isInOrder);
  EXPECT_EQ(steps[1].uiProp, PropType::Hammer);
  EXPECT_EQ(steps[2].target, 1);

  const EliminatePageData& second = level.pages[1];
  EXPECT_EQ(second.moveDirection, Left);
  EXPECT_EQ(second.connectToPrePage, 1);
  EXPECT_THAT(second.randomItem.randomTypes, ElementsAre(Deriz4, Deriz5, Deriz6));
  EXPECT_EQ(second.wind.H0[0].W[1], Left);
  EXPECT_EQ(second.wind.H0[1].W[1], Down);
  EXPECT_EQ(second.itemControllers[0].itemListeners.size(), 4u);
  EXPECT_EQ(second.itemControllers[0].typeState, ICECREAM_DEFAULT_STATE);
  EXPECT_THAT(CellAt(second, 0, 0).items[1].pathW, ElementsAre(3, 2, 1));
  EXPECT_THAT(CellAt(second, 1, 1).items[1].pathW3, ElementsAre(2, 3));
}

TEST(DrawnLevel, SpawnersStandWhereStreamsBegin) {
  const std::pair<const char*, std::vector<Coord>> cases[] = {
      {"? . ?\n. ? ?\n? ? ?", {{1, 1}, {2, 0}, {2, 2}}},
      {"? ?\n? ?\nspawn none", {}},
      {"? ?\n? ?\nspawn 0,1", {{0, 1}}},
      {"? ?\n? ?\nfall right", {{0, 0}, {1, 0}}},
      {"? ?\n? ?\nportal 0 to 1", {{1, 0}}},
      {"? ?\n? ?\nfall right 0,0 fall up 1", {{1, 0}}},
  };
  for (const auto& [drawing, expected] : cases) EXPECT_EQ(Spawners(PageOf(drawing)), expected) << drawing;
}

TEST(DrawnLevel, PiecesSlideOnlyWithinTheirStream) {
  const std::string rows = "? ? ?\n? ? ?\n";
  const std::pair<const char*, std::vector<Coord>> cases[] = {
      {"", {{0, 1}, {0, 0}, {0, 2}}}, {"slide no", {{0, 1}}},    {"fall up 2", {{0, 1}, {0, 0}}},
      {"fall up 0,1 slide no", {}},   {"portal 1,1 to 1,2", {}},
  };
  for (const auto& [line, expected] : cases) EXPECT_EQ(NextCells(CellAt(PageOf(rows + line), 1, 1)), expected) << line;
}

TEST(DrawnLevel, AMistakeIsReportedWithLineAndColumn) {
  const std::pair<const char*, const char*> cases[] = {
      {"1 2\n1 ?+Bom", "2:5: \"Bom\" isn't an item type"},
      {"?+Jam+Bomb", "1:7: the cell has an item in this layer"},
      {"1 7", "1:3: a number from 1 to 6"},
      {"Cookie1:1000", "1:9: a number from 1 to 999"},
      {"1 2 3\n1 2", "2:3: the first row has 3"},
      {"1 1 1 1 1 1 1 1 1 1", "1:19: a page has at most 9"},
      {"moves 3 movs 4", "1:9: \"movs\" means nothing"},
      {"moves", "1:6: a number"},
      {"1 .\nwall up 0,1", "2:9: there is no cell"},
      {"1 2\nportal 0,0-1 to 0,1", "2:17: each entry"},
      {"1 2\ntutorial \"a (b)\"", "2:10: a level can't store"},
      {"1 2\nexit 0\n1 2", "3:1: the rows of a page come before"},
      {"page\n1 2\nitem CandyStripeHardUp at 0,0 lives 2", "1:1: cell 0,0: a candy stripe"},
      {"# nothing\nmoves 3", "2:1: the level has no page"},
  };
  for (const auto& [drawing, fault] : cases) {
    EXPECT_THAT([&] { CompileDrawnLevel(drawing); }, ThrowsMessage<LevelError>(StartsWith(fault)));
  }
}

}  // namespace
}  // namespace deriz
