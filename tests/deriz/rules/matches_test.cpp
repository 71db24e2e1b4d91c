#include "deriz/rules/board_view.h"
#include "tests/deriz/rules/ruled_page.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;

// "Bomb 5 at 0,2": what a match makes, of how many pieces, and where.
std::string Describe(const std::vector<EliminateReactInfo>& matches) {
  std::string text;
  for (const EliminateReactInfo& match : matches) {
    if (!text.empty()) text += "; ";
    text += std::string(ItemTypeName(match.syntheticType)) + " " + std::to_string(match.derizItems.size()) + " at " +
            Name(match.syntheticGrid);
  }
  return text;
}

TEST(Matches, EachShapeMakesItsPieceInItsPlace) {
  const std::pair<const char*, const char*> cases[] = {
      {"1 \n 1 \n 1", "None 3 at 1,0"},
      {"1 1 1 1", "Vertical 4 at 0,1"},
      {"1 \n 1 \n 1 \n 1", "Horizon 4 at 1,0"},
      {"1 1 \n 1 1 \n 1 1 \n 1 1", "Horizon 4 at 1,0; Horizon 4 at 1,1"},
      {"1 1 1 1 1 \n 1 1 1 1 1", "Exchange 5 at 0,2; Exchange 5 at 1,2"},
      {"1 1 1 1 1 1", "Exchange 5 at 0,2"},
      {"- - 1 - - \n - - 1 - - \n 1 1 1 1 1", "Exchange 7 at 0,2"},
      {"1 - - - - \n 1 - - - - \n 1 1 1 1 1", "Exchange 5 at 0,2"},
      {"- - 1 \n - - 1 \n 1 1 1", "Bomb 5 at 0,2"},
      {"1 1 \n 1 1", "Missle 4 at 0,0"},
      {"1 1 \n 1 1 \n 1 1", "Missle 5 at 0,0"},
      {"1 1 1 \n 1 1 1", "Missle 5 at 0,2"},
      // Colours in the order of their first piece, and within a colour the better family first.
      {"2 2 2 2 \n 1 1 1 1 \n 2 2 2 -", "Vertical 4 at 2,1; None 3 at 0,1; Vertical 4 at 1,1"},
      {"WaterBalloon WaterBalloon WaterBalloon", "None 3 at 0,1"},
      {"MiniGameSoap MiniGameSoap MiniGameSoap", ""},
      {"1 1 . 1", ""},
      {"1 1+CoverGrass 1", ""},
      {"1+CoverIce1 1+CoverIce1 1 1", "Vertical 4 at 0,2"},
      {"1+CoverIce1 1+CoverIce1 1+CoverIce1", "None 3 at 0,1"},
  };
  for (const auto& [drawing, expected] : cases) {
    EXPECT_EQ(Describe(RuledPage(drawing).rules.DerizSynthetic(false)), expected) << drawing;
  }
}

TEST(Matches, AfterASwapThePieceIsBornInTheSwappedCell) {
  RuledPage board("2 2 2 - - \n MiniGameSoap MiniGameSoap MiniGameSoap - - \n 1 1 1 1 1");
  EXPECT_EQ(Describe(board.rules.DerizSynthetic(board.Cell(0, 4))), "Exchange 5 at 0,4");
  EXPECT_EQ(Describe(board.rules.DerizSynthetic(board.Cell(1, 0))), "None 3 at 1,0");
  EXPECT_EQ(Describe(board.rules.DerizSynthetic(board.Cell(1, 4))), "");
  board.Piece(2, 2).SetSwitching(true);
  EXPECT_EQ(Describe(board.rules.DerizSynthetic(board.Cell(2, 0))), "");
}

TEST(Matches, OnAMovingBoardAMatchPassesOnlyWithinASecondAfterItsDelay) {
  struct Case {
    const char* drawing;
    int stepsLater;
    bool passes;
  };
  const Case cases[] = {{"1 1 1", 6, false},  {"1 1 1", 7, true},    {"1 1 1", 65, true},
                        {"1 1 1", 66, false}, {"1 1 1 1", 3, false}, {"1 1 1 1", 4, true}};
  for (const auto& [drawing, stepsLater, passes] : cases) {
    RuledPage board(drawing);
    EXPECT_TRUE(board.rules.DerizSynthetic(true).empty());
    board.Step(stepsLater);
    EXPECT_EQ(!board.rules.DerizSynthetic(true).empty(), passes) << drawing << " after " << stepsLater;
    EXPECT_EQ(board.rules.DerizSynthetic(false).size(), 1u);
  }
  EXPECT_EQ(RuledPage("1 1 1 1 1").rules.DerizSynthetic(true).size(), 1u);
}

TEST(Matches, GroupsThatMayStillGrowCanBeFilteredOut) {
  RuledPage board("- 1 1 2 2 3 3 3");
  board.Piece(0, 7).LockItem();
  const EliminatePage& page = board.Page();
  const CellSet left = ForbidEmptyAndFalling(CellsWhere(page, &EliminateGrid::CanDeriz), page);
  EXPECT_EQ(left, Shape{0b11}.At({0, 3}));
}

TEST(Matches, ThePlannerCanHoldAMatchBack) {
  RuledPage board("1 1 1 1 1");
  board.verdict = SHAPE_STATE_DISCARD;
  EXPECT_EQ(Describe(board.rules.DerizSynthetic(true)), "");
  EXPECT_EQ(Describe(board.rules.DerizSynthetic(false)), "Exchange 5 at 0,2");
}

TEST(Combinations, WhichPieceFiresAndWhatItDoes) {
  using React = EliminateReactType;
  constexpr int kTo = 0, kFrom = 1, kNobody = -1;
  struct Case {
    const char* toAndFrom;
    React react;
    int fires;
    EliminateItemType colour;
  };
  const Case cases[] = {
      {"Bomb Missle", React::bombMissle, kFrom, None},
      {"Missle Bomb", React::bombMissle, kTo, None},
      {"Missle Missle", React::trippleMissle, kFrom, None},
      {"Horizon Missle", React::horizonMissle, kFrom, None},
      {"Vertical Horizon", React::cross, kTo, None},
      {"Bomb Horizon", React::lineBomb, kFrom, None},
      {"Bomb Exchange", React::bombBall, kFrom, Deriz3},
      {"Exchange Vertical", React::lineBall, kTo, Deriz3},
      {"Exchange Exchange", React::ruinBall, kTo, None},
      {"1 Exchange", React::exchangeBall, kFrom, Deriz1},
      {"Exchange -", React::exchangeBall, kTo, Deriz3},
      {"Exchange MoveBox1", React::none, kNobody, None},
      {"1 Bomb", React::bomb, kFrom, None},
      {"1 2", React::none, kNobody, None},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.toAndFrom);
    // Covered pieces don't count, and of two equally common colours the one met first wins.
    RuledPage board("2+CoverIce1 2+CoverIce1 \n 4 2 \n 3 4 \n 2 3 \n 3 4 \n" + std::string(test.toAndFrom));
    const EliminateReactInfo react =
        board.rules.Combine(board.Cell(0, kTo).GetDerizItem(), board.Cell(0, kFrom).GetDerizItem());
    EXPECT_EQ(react.reactType, test.react);
    EXPECT_THAT(react.exchangeTypes, ElementsAre(test.colour, None));
    EXPECT_TRUE(test.fires == kNobody || react.propItem == &board.Piece(0, test.fires));
  }
}

TEST(Combinations, ABallLeavesAloneTheColoursThatOthersAreTaking) {
  RuledPage board("Exchange Missle 1 1 2");
  EliminateRule& rules = board.rules;
  board.superExchangeMode = true;
  EXPECT_THAT(rules.GetGridsMaxDerizTypes(None), ElementsAre(Deriz1, Deriz2));
  rules.SetDerizTypeExchangeState(Deriz1, true);
  EXPECT_THAT(rules.GetGridsMaxDerizTypes(None), ElementsAre(Deriz2, None));
  rules.SetDerizTypeExchangeState(Deriz2, true);
  EXPECT_EQ(rules.Combine(&board.Piece(0, 0), &board.Piece(0, 1)).reactType, EliminateReactType::none);
  EXPECT_EQ(rules.Combine(&board.Piece(0, 0), nullptr).reactType, EliminateReactType::exchangeBall);

  board.Piece(0, 0).LockItem();
  EXPECT_EQ(rules.Combine(&board.Piece(0, 1), &board.Piece(0, 0)).reactType, EliminateReactType::missle);
  EXPECT_EQ(rules.Combine(&board.Piece(0, 0), &board.Piece(0, 1)).reactType, EliminateReactType::none);
}

}  // namespace
}  // namespace deriz
