#include <limits>

#include "tests/deriz/board/bare_board.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAreArray;
using tests::BareBoard;

std::vector<EliminateItemType> Types(const ItemList& items) {
  std::vector<EliminateItemType> types;
  for (const EliminateItem* item : items) types.push_back(item->GetItemType());
  return types;
}

// Where pieces can go from the middle of three by three cells, whichever way they fall.
std::vector<Coord> OpenWays(BareBoard& board) {
  std::vector<Coord> offsets;
  EliminateGrid& cell = board.Cell(1, 1);
  for (const EliminateDirection direction : kDirections) {
    cell.ChangeDirection(direction);
    for (const auto& [next, straight] : cell.GetNextGrids()) {
      const Coord offset = next->At() - cell.At();
      EXPECT_EQ(straight, offset.h == 0 || offset.w == 0);
      if (std::ranges::count(offsets, offset) == 0) offsets.push_back(offset);
    }
  }
  return offsets;
}

const std::string kNineCells = "- - -\n- - -\n- - -\n";

TEST(Cell, WallsBlockStraightWaysAndTheDiagonalsThatTheyClose) {
  const std::pair<std::string, std::vector<Coord>> kCases[] = {
      {"wall down 1,1  wall left 1,1", {{-1, 0}, {0, -1}, {-1, -1}}},
      {"wall down 1,1", {{-1, 0}}},
      {"wall up 0,1", {{-1, 0}}},
      {"wall down 1,0-1", {{-1, 0}, {-1, -1}}},
      {"wall down 1,1  wall left 0,1", {{-1, 0}}},
      {"wall right 0-1,1", {{0, 1}, {-1, 1}}},
      {"wall down 2,2  wall left 2,2", {{1, 1}}},
  };
  for (const auto& [walls, cut] : kCases) {
    BareBoard board(kNineCells + walls);
    std::vector<Coord> open = {{1, -1}, {1, 0}, {1, 1}, {0, -1}, {0, 1}, {-1, -1}, {-1, 0}, {-1, 1}};
    for (const Coord offset : cut) std::erase(open, offset);
    EXPECT_THAT(OpenWays(board), UnorderedElementsAreArray(open)) << walls;
  }
}

TEST(Cell, AWallIsSharedAndGoesOnlyWhenBothSidesAreCovered) {
  BareBoard board(kNineCells + "wall down 1,0-1  wall up 0,1");
  EXPECT_EQ(board.Page().GetItemCount(ClapBoard), 2);
  EliminateGrid& below = board.Cell(0, 1);
  EXPECT_TRUE(below.CoveredClapBoard([](Coord at) { return at.h == 0; }).empty());

  std::vector<engine::Vec3> positions;
  below.RemoveClapBoard(below.CoveredClapBoard([](Coord at) { return at.w == 1; }),
                        [&](engine::Vec3 position, float) { positions.push_back(position); });
  EXPECT_THAT(positions, ElementsAre(below.Position() + engine::Vec3(0, 0.38f)));
  EXPECT_FALSE(board.Cell(1, 1).ExistClapBoard(EliminateDirection::Down));
  EXPECT_EQ(OpenWays(board).size(), 8);
  EXPECT_EQ(board.Page().GetItemCount(ClapBoard), 1);
}

TEST(Cell, ThePictureOnASpawnersSignStaysUpright) {
  BareBoard board("-\nfall left 0  spawner 0 shows Coin");
  const engine::Object& sign = board.Page().MarkerRoot().Need("e_spawn");
  EXPECT_NE(sign.Angle(), 0);
  EXPECT_GT(sign.Need("one/icon").ToWorld().yAxis.y, 0.99f);
}

TEST(Cell, ASpawnerBehindAWallFeedsNothingOnceTheCellIsLookedAtAgain) {
  BareBoard board("-\nwall up 0,0");
  EXPECT_TRUE(board.Cell(0, 0).CanFallFrom());
  board.Cell(0, 0).OnItemChanged();
  EXPECT_FALSE(board.Cell(0, 0).CanFallFrom());
}

TEST(Cell, ExitsAndPortalsLieOneCellBeyondTheEdge) {
  BareBoard board("DoughNut 1 2\nexit 0  fall right 0,2  portal 0,1 to 0,2");
  EliminateGrid& cell = board.Cell(0, 0);
  EXPECT_EQ(cell.Exit(board.Piece(0, 0)), cell.Position() - engine::Vec3(0, 0.76f));
  EXPECT_FALSE(cell.Exit(board.Piece(0, 1)));
  EXPECT_TRUE(cell.Exit(Penguin));
  cell.ChangeDirection(EliminateDirection::Left);
  EXPECT_FALSE(cell.Exit(DoughNut));

  const EliminatePortal& portal = *board.Cell(0, 1).ExistPortal();
  EXPECT_EQ(portal.Position(), board.Cell(0, 1).Position() - engine::Vec3(0, 0.76f));
  EXPECT_EQ(portal.FreightStation(), board.Cell(0, 2).Position() - engine::Vec3(0.76f, 0));
}

TEST(Cell, AFallLockOnlyGrowsUnlessItIsEndlessAndAlwaysReportsItsEnd) {
  BareBoard board("-");
  EliminateGrid& cell = board.Cell(0, 0);
  const auto stepsLeft = [&cell] {
    int steps = 1;
    while (steps < 1000 && !cell.FallLockCountDown(-1)) ++steps;
    EXPECT_TRUE(cell.CanFallTo(EliminateLayer::Middle));
    return steps;
  };
  for (const float seconds : {0.2f, 0.5f, 0.1f}) cell.FallLockCountDown(seconds);
  EXPECT_FALSE(cell.CanFallTo(EliminateLayer::Middle));
  EXPECT_EQ(stepsLeft(), 30);
  EXPECT_FALSE(cell.FallLockCountDown(-1));

  cell.FallLockCountDown(std::numeric_limits<float>::max());
  cell.FallLockCountDown(0.03f);
  EXPECT_EQ(stepsLeft(), 2);
}

TEST(Cell, CoversDecideWhatThePieceBelowMayDo) {
  const struct {
    std::string_view word;
    bool match, swap, tap, falls;
  } kCases[] = {
      {"1", true, true, false, true},
      {"Bomb", false, true, true, true},
      {"1+CoverIce1", true, false, false, true},
      {"Bomb+CoverIce2", false, false, false, true},
      {"1+Locker1", true, false, false, false},
      {"1+CoverGrass", false, false, false, false},
      {"1+Jam", true, true, false, true},
      {"ObstacleOne", false, false, false, false},
  };
  for (const auto& [word, match, swap, tap, falls] : kCases) {
    BareBoard board(word);
    const EliminateGrid& cell = board.Cell(0, 0);
    EXPECT_EQ(std::tuple(cell.CanDeriz(), cell.CanSwitch(), cell.CanDoubleTap(), cell.CanFallFrom()),
              std::tuple(match, swap, tap, falls))
        << word;
  }
}

TEST(Cell, AHitReachesTheTopLivingPieceAndWhatIgnoresCovers) {
  BareBoard board("Cookie1+CoverIce1+Jam");
  EliminateGrid& cell = board.Cell(0, 0);
  EXPECT_THAT(Types(cell.TryNormalDestroy(Bomb)), ElementsAre(CoverIce1, Jam));
  EXPECT_THAT(Types(cell.TryEliminateInfluenceDestroy(Deriz1)), IsEmpty());

  cell.GetTopCoverItem()->Dying();
  EXPECT_THAT(Types(cell.TryNormalDestroy(Bomb)), ElementsAre(Cookie1, Jam));
  EXPECT_THAT(Types(cell.TryEliminateInfluenceDestroy(Deriz1)), IsEmpty());

  cell.GetTopCoverItem()->DestroyItem(false);
  EXPECT_THAT(Types(cell.TryEliminateInfluenceDestroy(Deriz1)), ElementsAre(Cookie1));
  EXPECT_THAT(Types(cell.TryPropInfluenceDestroy(None)), IsEmpty());

  board.Piece(0, 0).LockItem();
  EXPECT_THAT(Types(cell.TryNormalDestroy(Bomb)), ElementsAre(Jam));
  EXPECT_THAT(Types(cell.TryPropDestroy(Bomb)), ElementsAre(Cookie1, Jam));
  cell.SetEnableInDisableOut(true);
  EXPECT_THAT(Types(cell.TryPropDestroy(Bomb)), ElementsAre(Jam));
  EXPECT_TRUE(cell.GetNextGrids().empty());
}

TEST(Cell, AColourBallSeesThroughIceButNotThroughGrass) {
  BareBoard board("1+CoverIce1 1+CoverGrass 2");
  EXPECT_TRUE(board.Cell(0, 0).TryExchangeShine(Deriz1));
  EXPECT_FALSE(board.Cell(0, 1).TryExchangeShine(Deriz1));
  EXPECT_FALSE(board.Cell(0, 2).TryExchangeShine(Deriz1));
}

TEST(Cell, ADyeCellCollectsItsColourWhenRopeAndIceHaveGone) {
  BareBoard board("1+Locker1 1+CoverIce1 1+CoverIce2 2+Locker1\ndye 1 all");
  for (const int w : {0, 1, 2, 3}) EXPECT_FALSE(board.Cell(0, w).DyeItem()) << w;
  for (const int w : {0, 1, 2, 3}) board.Cell(0, w).GetTopCoverItem()->ForceDestroy(-1, -1);
  EXPECT_THAT(board.dyed, ElementsAre(Deriz1, Deriz1, Deriz1));
}

TEST(Cell, GrassCountsAtOnceAndAppearsALittleLater) {
  BareBoard board("1 ObstacleOne 2+Grass");
  EliminateGrid& cell = board.Cell(0, 0);
  EXPECT_TRUE(cell.SpreadGrass());
  EXPECT_TRUE(cell.ExistGrass());
  for (const int w : {0, 1, 2}) EXPECT_FALSE(board.Cell(0, w).SpreadGrass());
  EXPECT_EQ(board.goals[Grass], -1);

  board.Step(17);
  EXPECT_FALSE(cell.GetItemInLayer(EliminateLayer::Bottom));
  board.Step();
  EXPECT_TRUE(cell.GetItemInLayer(EliminateLayer::Bottom));
}

TEST(Cell, PlannedPiecesAndShapesAreRemovedFromThePlanInOrder) {
  BareBoard board("1 2");
  EliminateGrid& cell = board.Cell(0, 0);
  EliminateItem& piece = board.Piece(0, 0);
  cell.plan.dynamicStrategyItemIDList = {4, 5};
  for (const int id : {5, 4}) {
    piece.dynamicStrategyID = id;
    cell.FallTo(piece);
    cell.LeaveFrom(piece, 3);
  }
  EXPECT_THAT(cell.plan.dynamicStrategyItemIDList, ElementsAre(5));
  EXPECT_EQ(cell.Speed(), 3);

  DerizInfor shape = {.syntheticType = Bomb};
  for (const int w : {0, 1}) shape.cells.Add({0, w});
  for (const int w : {0, 1}) board.Cell(0, w).plan.dynamicStrategySyntheticPropDerizInforList = {shape};
  EXPECT_FALSE(cell.RemoveDynamicStrategySyntheticProp(Missle, true));
  EXPECT_TRUE(cell.RemoveDynamicStrategySyntheticProp(Bomb, true));
  EXPECT_FALSE(board.Cell(0, 1).plan.GetDynamicStrategySyntheticPropDerizInfor());
}

}  // namespace
}  // namespace deriz
