// Rehearsals, and how the board follows them.
#include <set>

#include "deriz/board/cells/spawner.h"
#include "tests/deriz/rules/still_board.h"
#include "tests/deriz/strategy/planned_level.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::SizeIs;

const std::string kOneBomb = R"("bombRange": [1, 1], "depth": [15, 15])";

const std::vector<int>& Expected(const StillBoard& board, int h, int w) {
  return board.Cell(h, w).plan.dynamicStrategyItemIDList;
}

TEST(Rehearsals, AColumnFillsFromBelowAndItsSpawnerQueuesTheRest) {
  StillBoard board("goals Deriz1 0 \n 1 \n 2 \n 3 \n 1 \n 2 \n 3 \n 1 \n 2 \n 3 \n - \n - \n -");
  ASSERT_TRUE(Ending(board.run).Decide(0));
  board.Rehearse();
  EXPECT_THAT(Expected(board, 0, 0), ElementsAre(board.Piece(3, 0).dynamicStrategyID));
  EXPECT_THAT(Expected(board, 2, 0), SizeIs(3));
  EXPECT_THAT(Expected(board, 11, 0), SizeIs(0));

  std::vector<int> ids;
  for (int i = 0; i < 4; ++i)
    ids.push_back(board.Cell(11, 0).Spawn(board.Cell(11, 0)).middleLayerItem->dynamicStrategyID);
  EXPECT_THAT(ids, ElementsAre(10, 11, 12, EliminateItem::kUnplanned));
}

TEST(Rehearsals, ACoinSpawnerStrikesOffWhatItThrowsAway) {
  StillBoard board("goals Deriz1 0 \n - \n - \n - \n spawner 0 1:1 2:1 3:1 Coin:0 atmost 1");
  Ending(board.run).Decide(0);
  board.Rehearse();
  ASSERT_THAT(Expected(board, 1, 0), ElementsAre(1, 2));
  board.Cell(2, 0).Spawn(board.Cell(2, 0));
  EXPECT_THAT(Expected(board, 1, 0), ElementsAre(2));
}

TEST(Rehearsals, TheBudgetRunsOut) {
  StillBoard board("1 \n - \n 2");
  for (int rehearsal = 1; rehearsal <= 5; ++rehearsal) {
    PlanFor(board.run, R"("bombRange": [1, 1], "times": [5, 5])");
    for (int i = 0; i < rehearsal; ++i) board.run.planner.Rehearsal();
    EXPECT_EQ(Expected(board, 1, 0).empty(), rehearsal == 5);
  }

  StillBoard full("1 \n 2"), lesson("1 \n - \n tutorial \"\" tap 1,0");
  for (StillBoard* other : {&full, &lesson}) {
    PlanFor(other->run, R"("bombRange": [1, 1], "times": [15, 15])");
    other->run.planner.Rehearsal();
  }
  EXPECT_EQ(full.run.planner.RehearsalsLeft(), 4);
  EXPECT_THAT(Expected(lesson, 0, 0), SizeIs(0));
}

TEST(Rehearsals, RangesAreReadAsWholeNumbers) {
  StillBoard board("1");
  std::set<int> drawn;
  for (int round = 0; round < 40; ++round) {
    PlanFor(board.run, R"("bombRange": [1.99, 3])");
    drawn.insert(board.run.planner.GetPropCount(Bomb));
  }
  EXPECT_THAT(drawn, ElementsAre(2, 3));
  EXPECT_EQ(board.run.planner.GetSegmentName(), "only");
}

TEST(Rehearsals, TheyEndOnBoardsWithRingsOfPortalsOrFalls) {
  for (const char* drawing : {"- \n - \n - \n portal 0 to 0", "- - \n 1 - \n - - \n portal 0 to 1  portal 1 to 0",
                              "- - - \n - - - \n - - - \n fall up 0-2,1 \n spawn 2,0"}) {
    StillBoard board(drawing);
    PlanFor(board.run, kOneBomb);
    board.run.planner.Rehearsal();
    EXPECT_GT(board.run.planner.RehearsalsLeft(), 0) << drawing;
  }
}

TEST(Rehearsals, ASpecialPieceIsLaidOutForTheNextSwap) {
  int laidOut = 0;
  for (uint64_t seed = 1; seed <= 10; ++seed) {
    StillBoard board("2 3 4 5 1 \n 5 1 2 3 4 \n 3 4 5 1 2 \n 1 2 3 4 5 \n - - - - - \n - - - - -", seed);
    PlanFor(board.run, R"("interMissileRange": [1, 1], "depth": [1, 1])");
    board.run.planner.Rehearsal();
    board.LetFall();
    const std::optional<EliminateHintInfo> hint = board.run.rules.FindMostHint();
    laidOut += hint && !hint->isDeriz && board.run.planner.GetRoundExecuteState()->rehearsalState == PlanReach::Part;
  }
  EXPECT_GE(laidOut, 8);
}

// Rows of a page from the bottom: a digit is a known colour, a letter a coming piece that can only be that colour.
struct DrawnStage {
  explicit DrawnStage(const Lines& rows) {
    for (int h = 0; h < std::ssize(rows); ++h) {
      for (int w = 0; w < std::ssize(rows[h]); ++w) {
        const char cell = rows[h][w];
        view.certainAndPathWeights(h, w) = 10000 - h + (cell < 'a' ? Stages::CertainWeight : 0);
        if (cell == '.') continue;
        const int colour = cell - (cell < 'a' ? '1' : 'a');
        states(h, w) = 1 << colour;
        (cell < 'a' ? view.occupationWholeList[colour] : view.isSpawnItemGrids).Add({h, w});
      }
    }
  }

  // "Bomb 0,2": each chosen special piece and where it is born.
  Lines Props(const MatchCounts& counts, const Gathers& gathers = {}) {
    ShapeChoice choice(RehearsalDerizSynthetic(page.Page(), states, false), view, gathers, false);
    choice.FilterPropDerizResult(counts, ShapeChoice::propDistanceWeightThreshold);
    Lines chosen;
    for (const DerizInfor& shape : choice.chosen) {
      chosen.push_back(engine::Format("{0} {1},{2}", ItemTypeName(shape.syntheticType), shape.syntheticIndexH,
                                      shape.syntheticIndexW));
    }
    return chosen;
  }

  RuledPage page{"1"};
  StageView view;
  Grid<int> states;
};

TEST(ShapeChoice, DeepShapesComeFirstAndNoneMayBeSpoilt) {
  constexpr MatchCounts kAll = {{1, 1, 1, 1, 1, 0}}, kLines = {{0, 0, 0, 2, 0, 0}};
  const std::tuple<Lines, MatchCounts, Lines> cases[] = {
      {{"bbbb", "....", "aaaa"}, {{0, 0, 0, 1, 0, 0}}, {"Vertical 0,1"}},
      {{"bbbb", "....", "aaaa"}, kLines, {"Vertical 0,1", "Vertical 2,1"}},
      {{"aaa.aaaa", "a.......", "a.....bb", "......bb"}, kAll, {"Bomb 0,0", "Missle 2,6"}},  // one shape for a colour
      {{"aaaa1"}, kLines, {}},                                                               // it would be a five
      {{"111a"}, kLines, {}},  // the three would match first
      {{"11a1"}, kLines, {"Vertical 0,1"}},
  };
  for (const auto& [rows, counts, chosen] : cases) EXPECT_EQ(DrawnStage(rows).Props(counts), chosen) << rows[0];
}

TEST(ShapeChoice, KindsThatGatherLieWithinThreeCells) {
  PropSegment::Wish wish;
  wish.gathers[kMissileFamily] = {PropSegment::PropType::Bomb};
  constexpr MatchCounts kBoth = {{0, 1, 0, 0, 1, 0}};
  EXPECT_THAT(DrawnStage({"aaabb", "a..bb", "a"}).Props(kBoth, GathersOf(wish)), SizeIs(2));
  EXPECT_THAT(DrawnStage({"aaa.bb", "a...bb", "a"}).Props(kBoth, GathersOf(wish)), ElementsAre("Bomb 0,0"));
}

TEST(JudgeShape, OnlyThePlannedMatchGoesAheadOnAMovingBoard) {
  struct Case {
    const char* row;
    std::vector<Shape> planned;
    EliminateItemType makes;
    ShapeState state;
  };
  const Case cases[] = {
      {"1 1 1 -", {}, None, SHAPE_STATE_DISCARD},
      {"1 1 1 -", {{0b111}}, None, SHAPE_STATE_OK},
      {"2 2 2 -", {{0b111}}, None, SHAPE_STATE_WRONG},
      {"1 1 1 -", {{0b1111}}, Vertical, SHAPE_STATE_DISCARD},
      {"1 1 1 2", {{0b1111}}, Vertical, SHAPE_STATE_WRONG},
      {"1 1 1 1", {{0b111}}, None, SHAPE_STATE_DISCARD},
      {"2 2 2 -", {{0b11}, {0b1100}}, None, SHAPE_STATE_DISCARD},
  };
  for (const auto& [row, planned, makes, state] : cases) {
    StillBoard board(row);
    const EliminateReactInfo match = board.run.rules.DerizSynthetic(false).at(0);
    EXPECT_EQ(board.run.planner.JudgeShape(match), SHAPE_STATE_OK);
    PlanFor(board.run, "");
    for (int number = 0; const Shape& shape : planned) {
      const DerizInfor infor{
          .syntheticType = makes, .cells = shape.At({}), .derizType = Deriz1, .planNumber = number++};
      for (const Coord at : infor.cells)
        board.Cell(at.h, at.w).plan.dynamicStrategySyntheticPropDerizInforList = {infor};
    }
    EXPECT_EQ(board.run.planner.JudgeShape(match), state) << row;
  }
}

TEST(MoveResults, TheyCompareWhatWasMadeWithWhatWasWanted) {
  const std::tuple<std::string, std::vector<EliminateItemType>, std::string> cases[] = {
      {kOneBomb, {}, "None"},
      {kOneBomb, {Bomb}, "Whole"},
      {kOneBomb, {Bomb, Bomb}, "Whole exceed"},
      {kOneBomb, {Missle}, "Part exceed lower"},
      {kOneBomb, {Exchange}, "Part exceed advanced"},
      {R"("derizRange": [2, 2])", {None}, "Part"},
      {R"("derizRange": [2, 2])", {None, None}, "Whole"},
  };
  StillBoard board("1");
  Planner& planner = board.run.planner;
  EXPECT_FALSE(planner.GetRoundExecuteState());
  for (const auto& [generate, made, expected] : cases) {
    PlanFor(board.run, generate);
    for (const EliminateItemType type : made)
      type == None ? planner.ChangeDerizCount() : planner.ChangePropCount(type, -1);
    const MoveResult result = *planner.GetRoundExecuteState();
    EXPECT_EQ(engine::EnumName(result.generateState) + (result.generateExceed ? " exceed" : "") +
                  (result.generateLower ? " lower" : "") + (result.generateAdvanced ? " advanced" : ""),
              expected);
  }
}

TEST(PlannedLevels, TheBoardFollowsThePlan) {
  LevelFrom level(OpenBoard());
  const EliminateDynamicStrategy data = OneSegment(kOneBomb);
  level.game.EnableLog(false);
  level.game.SetDynamicStrategy(DynamicStrategy::None, 0, &data);
  while (level.game.GetInteractionUsedCount() < 400) {
    level.Play(*HintedMove(level.Run()));
    level.Settle();
    ASSERT_FALSE(HasHole(level.Run().Page()));
  }
  level.game.Close();

  int made = 0, rehearsed = 0, both = 0;
  const std::vector<MoveResult> results = level.game.GetDynamicStrategyPropExcuteState();
  ASSERT_THAT(results, SizeIs(400));
  EXPECT_EQ(results.back().step, 400);
  for (const MoveResult& result : results) {
    made += result.generateState == PlanReach::Whole;
    rehearsed += result.rehearsalState == PlanReach::Whole;
    both += result.generateState == PlanReach::Whole && result.rehearsalState == PlanReach::Whole;
  }
  RecordProperty("made", made);
  RecordProperty("rehearsed", rehearsed);
  RecordProperty("both", both);
  EXPECT_GE(made, 240);
  EXPECT_GE(both, 0.9 * rehearsed);
}

TEST(PlannedLevels, NothingThatHappensInTheMiddleOfAPlanLeavesTheBoardStuck) {
  const EliminateDynamicStrategy data = OneSegment(R"("bombRange": [0, 1], "derizRange": [2, 3], "depth": [4, 6])");
  const std::string ragged =
      "? ? ? ? ? ? ? \n ? ? ? ? ? ? ? \n ? ObstacleFive ? . ? ?+CoverIce1 ? \n ? ? ? ? ? ? ? \n ? ? ? ? ? ? ? \n ? ? ? "
      "? ? ? ? \n";
  for (uint64_t seed = 1; seed <= 6; ++seed) {
    MatchGame level(seed);
    level.Show({"moves 999  preview no  goals Deriz1 9999 \n page \n" + ragged +
                "until Deriz1 25 \n page connected \n" + ragged});
    level.game.SetDynamicStrategy(DynamicStrategy::None, 0, &data);
    engine::Random chance(seed);
    for (int turn = 1; turn <= 60; ++turn) {
      const Coord cell{chance.Whole(0, 3), chance.Whole(0, 6)};
      const PropType booster = kBoosterTypes[chance.Whole(0, 4)];
      level.game.ChangePropCount(booster, 5, 0);
      level.Play(turn % 7 == 0 ? Move{cell, cell, booster} : HintedMove(level.Run()).value_or(Move{}));
      level.Step(chance.Whole(5, 50));
      if (turn % 4 != 0) continue;
      level.Settle();
      ASSERT_FALSE(HasHole(level.Run().Page())) << seed << "\n" << engine::Join(level.Board(), "\n");
    }
    EXPECT_EQ(level.Run().Page().PageIndex(), 1);
    level.Play(*HintedMove(level.Run()));
    level.Step(35);
    level.game.Close();
    level.Step(60);
  }
}

}  // namespace
}  // namespace deriz
