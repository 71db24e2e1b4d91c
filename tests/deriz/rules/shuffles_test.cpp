#include <set>

#include "tests/deriz/rules/ruled_page.h"

namespace deriz {
namespace {

using testing::Contains;
using testing::HasSubstr;
using Plan = std::vector<EliminateRefreshInfo>;

// Puts the pieces where the plan says, and checks that it fills exactly the cells that it empties.
void CarryOut(const Plan& plan) {
  std::multiset<EliminateGrid*> emptied, filled;
  for (const auto& [from, to, item] : plan) {
    if (from) emptied.insert(from);
    if (to) filled.insert(to);
    ASSERT_TRUE(!from || from->RemoveItem(item.Get(), true));
  }
  EXPECT_EQ(emptied, filled);
  for (const auto& [from, to, item] : plan) {
    item->object.SetActive(true);
    if (to) to->ReplaceItem(item.Get(), {.shouldReset = true, .shouldResetTrans = true});
  }
}

TEST(Shuffles, TheAutomaticOneLeavesAMoveOrAMatch) {
  const char* drawings[] = {
      "1 2 3 4 \n 3 4 1 2 \n 1 2 3 4",
      "1 2 \n 3 4 \n 5 6",                                     // no colour has three pieces
      "1 2 3",                                                 // no room for a swap
      "1 2 3 4 \n 5 6 1 2 \n wall up 0,0-3  wall left 0,1-3",  // walls bar the first positions that fit
      "1 2+CoverIce1 3 4 5 6 \n ObstacleOne 3 Bomb+Locker1 - 5 .",
  };
  for (const char* drawing : drawings) {
    RuledPage board(drawing);
    for (int round = 0; round < 30; ++round) {
      Plan plan;
      ASSERT_TRUE(board.rules.RefreshGrids(plan)) << drawing;
      for (const EliminateRefreshInfo& move : plan) ASSERT_FALSE(move.fromG && move.fromG->GetTopCoverItem());
      CarryOut(plan);
      ASSERT_TRUE(board.rules.FindMostHint() || !board.rules.DerizSynthetic(false).empty()) << drawing;
    }
  }
}

TEST(Shuffles, TheAutomaticOneGivesUpWhereNoThreeCellsCanMatch) {
  RuledPage board("1 2 ObstacleOne 3 4");
  Plan plan;
  EXPECT_FALSE(board.rules.RefreshGrids(plan));
  EXPECT_TRUE(plan.empty());
  EXPECT_THAT(board.logged, Contains(HasSubstr("三个槽")));
}

TEST(Shuffles, TheBoosterPutsASpecialPieceAndReadyMatchesNearTheGoal) {
  int withMatch = 0, withBomb = 0;
  for (uint64_t seed = 0; seed < 60; ++seed) {
    RuledPage board("Horizon ? ? ? ? ? \n ? ? ? ? ? ? \n ? ? ? ? ? ? \n ? ? ? ? ? ? \n ? ? ? ? ? ? \n ? ? ? ? ? ?+Jam",
                    seed);
    board.goals[EliminateItemType::Jam] = 1;
    Plan plan;
    ASSERT_TRUE(board.rules.UIRefreshGrids(plan));
    CarryOut(plan);
    EXPECT_EQ(board.Piece(0, 5).GetItemType(), EliminateItemType::Horizon);
    const std::vector<EliminateReactInfo> matches = board.rules.DerizSynthetic(false);
    EXPECT_TRUE(!matches.empty() || board.rules.FindMostHint()->switchFromGrid);
    withMatch += !matches.empty();
    for (const EliminateReactInfo& match : matches) {
      withBomb += match.syntheticType == EliminateItemType::Bomb && match.syntheticGrid->hIndex <= 3;
    }
  }
  EXPECT_GT(withMatch, 48);
  EXPECT_NEAR(withBomb, 48, 9);
}

TEST(Shuffles, TheBoosterKeepsEqualColoursApartAndWorksWithoutRoomForAShape) {
  for (uint64_t seed = 0; seed < 20; ++seed) {
    RuledPage board("1 1+CoverIce1 . 2", seed);
    Plan plan;
    EXPECT_TRUE(board.rules.UIRefreshGrids(plan));
    EXPECT_EQ(plan.size(), 2u);
    EXPECT_THAT(board.logged, Contains(HasSubstr("没有任何操作形状")));

    RuledPage mirrored("2 . 1+CoverIce1 1", seed);
    mirrored.rules.UIRefreshGrids(plan);
    CarryOut(plan);
    EXPECT_EQ(mirrored.Piece(0, 3).GetItemType(), EliminateItemType::Deriz2);
  }
}

}  // namespace
}  // namespace deriz
