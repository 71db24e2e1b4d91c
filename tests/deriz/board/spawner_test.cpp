#include "deriz/board/cells/spawner.h"

#include "tests/deriz/board/bare_board.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::AnyOf;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;

// One empty cell with a spawner, and beside it what the page already holds.
struct OneSpawner : tests::BareBoard {
  explicit OneSpawner(std::string_view makes, std::string_view beside = "")
      : BareBoard("- " + std::string(beside) + "\nspawner 0 " + std::string(makes)) {}

  EliminateSpawn& Spawner() { return *Cell(0, 0).GetSpawner(); }

  // Spawns pieces and removes each at once. Returns their types, with None where nothing came.
  std::vector<Type> Next(int count) {
    std::vector<Type> types;
    for (int i = 0; i < count; ++i) {
      const OneGridItems made = Spawner().Spawn(Cell(0, 0));
      types.push_back(made.middleLayerItem ? made.middleLayerItem->GetItemType() : None);
      if (!made.middleLayerItem) continue;
      ids.push_back(made.middleLayerItem->dynamicStrategyID);
      if (made.upLayerItem) covers += made.upLayerItem->ForceDestroy(-1, -1);
      made.middleLayerItem->ForceDestroy(-1, -1);
    }
    return types;
  }

  std::vector<int> ids;
  int covers = 0;
};

bool ThreeAlike(const std::vector<EliminateItemType>& types) {
  for (size_t i = 2; i < types.size(); ++i) {
    if (types[i] == types[i - 1] && types[i] == types[i - 2]) return true;
  }
  return false;
}

TEST(Spawner, TheFirstTypeHasOneChanceMoreThanItsWeight) {
  OneSpawner board("1:1 2:1 triples");
  engine::Random twin = board.random;
  for (const EliminateItemType type : board.Next(200)) EXPECT_EQ(type, twin.Whole(0, 3) <= 1 ? Deriz1 : Deriz2);
}

TEST(Spawner, AvoidsAThirdOfAColourUnlessItHasNoOther) {
  EXPECT_FALSE(ThreeAlike(OneSpawner("1:10 2:1").Next(200)));
  EXPECT_TRUE(ThreeAlike(OneSpawner("1:10 2:1 triples").Next(200)));
  EXPECT_THAT(OneSpawner("3:1").Next(6), Each(Deriz3));
}

TEST(Spawner, ItsLimitsCountThePiecesOnThePage) {
  EXPECT_THAT(OneSpawner("Coin:50 atmost 2 1:1", "Coin Coin").Next(20), Each(Deriz1));
  EXPECT_THAT(OneSpawner("Coin:50 atmost 2", "Coin Coin").Next(2), Each(None));
  EXPECT_THAT(OneSpawner("1:50 Coin:0 atleast 2", "Coin").Next(5), Each(Coin));

  OneSpawner board("DoughNut:50 needed 1:1", "DoughNut");
  board.goals[DoughNut] = 1;
  EXPECT_THAT(board.Next(20), Each(Deriz1));
  board.goals[DoughNut] = 2;
  EXPECT_THAT(board.Next(20), Contains(DoughNut));
}

TEST(Spawner, IceComesOnTopOfAPieceWhileItsLimitAllows) {
  OneSpawner free("1:1 CoverIce1:1 atmost 1"), limited("1:1 CoverIce1:1 atmost 1", "2+CoverIce1");
  EXPECT_THAT(free.Next(3), Each(Deriz1));
  limited.Next(3);
  EXPECT_EQ(free.covers, 3);
  EXPECT_EQ(limited.covers, 0);
  EXPECT_FALSE(free.Spawner().CanSpawn(CoverIce1));
}

TEST(Spawner, TypesThatCannotFillItsCellAreDropped) {
  OneSpawner board("Jam:50 Hat:50 1:1 CoverIce1:0 first UnderGrass1 2 Hat");
  EXPECT_THAT(board.Next(4), ElementsAre(Deriz2, Deriz1, Deriz1, Deriz1));
  EXPECT_EQ(board.errors.size(), 4u);
}

TEST(Spawner, TheFixedSequenceComesBeforeThePlanAndUsesUpItsIds) {
  OneSpawner board("1:1 first Bomb");
  board.Spawner().SetDynamicStrategyGenerateItems(std::array{7, 8, 9}, std::array{Deriz2, Deriz3, None});
  EXPECT_THAT(board.Next(4), ElementsAre(Bomb, Deriz3, Deriz1, Deriz1));
  EXPECT_THAT(board.ids, ElementsAre(7, 8, 9, -1));
}

TEST(Spawner, RepeatsItsColourForAWhileAfterEachMove) {
  OneSpawner board("1:1 2:1 first 5");
  board.repeatRate = 1;
  EXPECT_THAT(board.Next(7), Each(Deriz5));
  EXPECT_THAT(board.Next(1), Each(AnyOf(Deriz1, Deriz2)));
  board.Page().SpreadOneInteractionDoneEvent();
  EXPECT_TRUE(ThreeAlike(board.Next(3)));

  board.Page().SpreadOneInteractionDoneEvent();
  board.repeatRate = 1e-9f;
  const auto types = board.Next(7);
  EXPECT_EQ(std::ranges::adjacent_find(types), types.end());
}

TEST(Spawner, AfterTheWinOnlyCoinsAndFiveColoursCome) {
  OneSpawner board("6:5 Cookie1:5 Coin:5");
  board.won = true;
  const auto types = board.Next(100);
  EXPECT_THAT(types, Each(AnyOf(Coin, Deriz1, Deriz2, Deriz3, Deriz4, Deriz5)));
  EXPECT_THAT(types, Contains(Coin));
  EXPECT_EQ(board.destroyed, types);

  OneSpawner dry("Coin:5 atmost 1", "Coin");
  dry.won = true;
  EXPECT_TRUE(IsDerizItemType(dry.Next(1).front()));
}

}  // namespace
}  // namespace deriz
