#include <set>

#include "tests/deriz/rules/still_board.h"
#include "tests/deriz/strategy/planned_level.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// Where the piece that began in this cell comes to rest.
std::string Destination(const std::string& drawing, int h, int w, uint64_t seed = 1) {
  StillBoard board(drawing + "\n spawn none", seed);
  const EliminateItem& piece = board.Piece(h, w);
  board.LetFall();
  EXPECT_EQ(piece.Position(), piece.GetContainGrid()->Position());
  return Name(piece.GetContainGrid());
}

TEST(Falls, APieceFindsItsWay) {
  struct Case {
    const char* drawing;
    Coord start;
    const char* end;
  };
  const Case cases[] = {
      {". 1 . \n - - -", {1, 1}, "0,1"},
      {"1 . \n 2 -", {1, 0}, "0,1"},
      {"1 . \n 2 - \n slide no", {1, 0}, "1,0"},
      {"1 3 \n 2 -", {1, 0}, "1,0"},  // the column beside it fills that cell
      {"1 . \n 2 - \n wall down 1,0  wall right 1,0", {1, 0}, "1,0"},
      {"1 \n - \n wall up 0,0", {1, 0}, "1,0"},
      {"1+Locker1 \n -", {1, 0}, "1,0"},
      {"1 - - \n fall right", {0, 0}, "0,2"},
      {"1 - \n - - \n fall right 0,0  fall up 1", {1, 0}, "1,1"},
      {"1 . - \n - . - \n portal 0,0 to 1,2", {1, 0}, "0,2"},
      {"1 . - \n - . - \n portal 0,0 to 1,2  spawner 1,2 1:0", {1, 0}, "0,0"},
  };
  for (const auto& [drawing, start, end] : cases) {
    for (uint64_t seed = 0; seed < 6; ++seed) EXPECT_EQ(Destination(drawing, start.h, start.w, seed), end) << drawing;
  }
}

TEST(Falls, APieceIsNotSeenBeyondThePortalsItPasses) {
  StillBoard board("1 . - \n - . - \n portal 0,0 to 1,2  spawn none");
  EliminateItem& piece = board.Piece(1, 0);
  const float half = GRID_SIDE_SIZE / 2;
  board.run.loop.CheckFall(false);
  int unseen = 0;
  for (int step = 0; step < 60; ++step) {
    board.StepFalls();
    const float y = piece.Position().y;
    const bool isBeyond = y < board.Cell(0, 0).Position().y - half || y > board.Cell(1, 2).Position().y + half;
    unseen += isBeyond;
    EXPECT_EQ(piece.Look().GetWaveTransform().pose.alpha == 0, isBeyond) << y;
  }
  EXPECT_GT(unseen, 0);
  EXPECT_EQ(piece.Look().GetWaveTransform().pose.alpha, 1);
}

TEST(Falls, ChanceChoosesBetweenTwoDiagonals) {
  std::set<std::string> ends;
  for (uint64_t seed = 0; seed < 12; ++seed) ends.insert(Destination(". 1 . \n - 2 -", 1, 1, seed));
  EXPECT_THAT(ends, testing::ElementsAre("0,0", "0,2"));
}

TEST(Falls, APieceAboveACellThatIsAboutToOpenWaitsAndDoesNotSlide) {
  const std::function<void(StillBoard&)> holds[] = {
      [](StillBoard& board) { board.Cell(0, 0).MissleLock(true); },
      [](StillBoard& board) { board.Cell(0, 0).FallLockCountDown(100); },
      [](StillBoard& board) { board.Piece(0, 0).Dying(); },
      [](StillBoard& board) { board.Piece(0, 0).LockItem(); },
  };
  for (const auto& hold : holds) {
    StillBoard board("1 . \n 2 - \n spawn none");
    hold(board);
    for (int check = 0; check < 8; ++check) board.LetFall();
    EXPECT_EQ(board.Cell(0, 1).GetDerizItem(), nullptr);
  }
}

TEST(Falls, AColumnStartsFromBelowAndSpeedsUpByTheStep) {
  StillBoard board("2 \n 1 \n - \n - \n - \n - \n - \n - \n - \n spawn none");
  const EliminateItem &lower = board.Piece(7, 0), &upper = board.Piece(8, 0);
  board.run.loop.CheckFall(false);
  std::vector<float> speeds;
  int upperStarts = 0;
  for (int step = 0; step < 20; ++step) {
    const float before = lower.Position().y;
    board.StepFalls();
    speeds.push_back((before - lower.Position().y) * engine::kStepsPerSecond);
    upperStarts += !upper.IsFalling();
  }
  EXPECT_EQ(upperStarts, 2);
  for (int step = 0; step < 20; ++step) EXPECT_NEAR(speeds[step], std::min(4.33 + 0.67 * step, 13.33), 0.01) << step;
}

TEST(Falls, IceGoesWithItsPieceAndIsLeftAtRestIfThePieceDies) {
  StillBoard board("1+CoverIce1 2+CoverIce1 \n - - \n - - \n - - \n spawn none  slide no");
  const engine::Ref<EliminateItem> orphan = board.Cell(3, 1).GetTopCoverItem();
  EliminateItem& doomed = board.Piece(3, 1);
  board.run.loop.CheckFall(false);
  board.StepFalls();
  doomed.ForceDestroy(-1, -1);
  board.LetFall();
  ASSERT_NE(board.Cell(0, 0).GetTopCoverItem(), nullptr);
  EXPECT_EQ(board.Cell(0, 0).GetTopCoverItem()->Position(), board.Cell(0, 0).Position());
  EXPECT_FALSE(orphan->IsFalling());
}

TEST(Falls, ACellWalledOffFromItsSpawnerBorrowsItsNeighbours) {
  StillBoard board("- - \n spawner 0 Bomb:1  spawner 1 Missle:1  wall up 0,0");
  board.LetFall();
  EXPECT_EQ(board.Piece(0, 0).GetItemType(), Missle);

  StillBoard walledIn("- - \n wall up 0,0  wall right 0,0");
  walledIn.LetFall();
  EXPECT_EQ(walledIn.Cell(0, 0).GetDerizItem(), nullptr);
}

TEST(Falls, APieceWaitsForItsTurnInThePlanUntilTheBoardRests) {
  StillBoard board("1 \n - \n spawn none");
  PlanFor(board.run, R"("times": [50, 50])");
  board.Cell(0, 0).plan.dynamicStrategyItemIDList = {7};
  board.LetFall();
  EXPECT_EQ(board.Cell(0, 0).GetDerizItem(), nullptr);

  board.run.loop.CheckFall(true);
  board.StepFalls();
  EXPECT_NE(board.Cell(0, 0).GetDerizItem(), nullptr);
  board.Rehearse();
  EXPECT_LT(board.run.planner.RehearsalsLeft(), 50);
}

TEST(Falls, APieceThatWaitsForAPlannedOneIsReportedOnlyIfThatOneIsStuck) {
  for (const bool stuck : {false, true}) {
    StillBoard board(std::string("1 . \n - ") + (stuck ? "ObstacleOne" : "2") + "\n . - \n spawn none");
    PlanFor(board.run, R"("times": [50, 50])");
    board.Cell(1, 0).plan.dynamicStrategyItemIDList = {7};
    board.run.loop.CheckFall(false);
    board.run.mover.CheckFalling();
    board.Rehearse();
    EXPECT_FALSE(board.Piece(2, 0).IsFalling());
    EXPECT_EQ(board.run.planner.RehearsalsLeft() < 50, stuck);
  }
}

TEST(Exits, ADoughnutLeavesWhenNothingHoldsItAndCountsWhenItsCopyHasLanded) {
  StillBoard board(
      "goals DoughNut 3 \n DoughNut DoughNut+CoverIce1 DoughNut \n - - - \n exit 0-1  spawn none  slide no");
  const auto left = [&] { return board.run.TargetCount(DoughNut, true); };
  board.run.loop.CheckFall(false);
  for (int step = 0; step < 20; ++step) board.StepFalls();
  EXPECT_EQ(board.Cell(0, 0).GetDerizItem(), nullptr);
  EXPECT_EQ(left(), 3);
  board.LetFall();
  EXPECT_EQ(left(), 2);

  board.Cell(0, 1).GetTopCoverItem()->ForceDestroy(-1, -1);
  board.LetFall();
  EXPECT_EQ(left(), 1);
  EXPECT_NE(board.Cell(0, 2).GetDerizItem(), nullptr);
}

// Where the flying copy of a piece that leaves from this column is at its lowest, counted from the piece's cell.
engine::Vec3 DipOfTheCopy(EliminateItemType type, int column) {
  const std::string name(ItemTypeName(type));
  StillBoard board("goals " + name + " 3 \n" + name + " " + name + "\n exit all  spawn none");
  board.run.mover.TryExitMove(board.Cell(0, column));
  const engine::Ref<engine::Object> copy = board.run.effects.root.Child(board.run.effects.root.ChildCount() - 1);
  engine::Vec3 lowest = copy->World();
  for (int step = 0; step < 300 && board.run.TargetCount(type, true) == 3; ++step) {
    if (copy && copy->World().y < lowest.y) lowest = copy->World();
    board.Step();
  }
  EXPECT_EQ(board.run.TargetCount(type, true), 2);
  return lowest - board.Cell(0, column).Position();
}

TEST(Exits, TheCopyDipsBelowTheBoardAndToTheLeftWhereThereIsRoom) {
  EXPECT_LT(engine::Distance(DipOfTheCopy(DoughNut1, 0), engine::Vec3(0, -0.76f)), 0.06f);
  EXPECT_LT(engine::Distance(DipOfTheCopy(DoughNut1, 1), engine::Vec3(-0.38f, -0.76f)), 0.06f);
  EXPECT_GT(DipOfTheCopy(DoughNut, 1).y, -0.3f);  // it pops up instead
}

void ExpectFullAndConsistent(const EliminatePage& page) {
  std::set<const EliminateItem*> seen;
  for (const EliminateGrid* grid : page.AllGrids()) {
    ASSERT_NE(grid->GetDerizItem(), nullptr) << Name(grid);
    for (const EliminateItem* item : grid->GetAllItems()) {
      if (!item) continue;
      ASSERT_TRUE(seen.insert(item).second) << Name(grid);
      ASSERT_EQ(item->GetContainGrid(), grid);
      ASSERT_EQ(grid->GetItemInLayer(item->GetItemLayer()), item);
      ASSERT_EQ(item->Position(), grid->Position()) << Name(grid);
      ASSERT_FALSE(item->IsFalling()) << Name(grid);
    }
  }
  ASSERT_EQ(seen.size(), page.Root().All<EliminateItem>().size());
}

TEST(Falls, IceNeverTakesThePlaceOfOtherIce) {
  StillBoard board("1+CoverIce2 \n CoverIce1 \n 2 \n spawn none");
  board.LetFall();
  EXPECT_THAT(board.Board(BoardDetail::All), testing::ElementsAre("CoverIce2:2", "Deriz1:1+CoverIce1:1", "Deriz2:1"));
  EXPECT_FALSE(board.Cell(2, 0).GetTopCoverItem()->IsFalling());
}

TEST(Falls, IceInAFixedSequenceWaitsForRoomAndHoldsNoPieceUp) {
  for (const std::string sequence : {"CoverIce2 CoverIce1 1 2", "1 2 CoverIce2 CoverIce1", "1 CoverIce2 2 CoverIce1"}) {
    SCOPED_TRACE(sequence);
    StillBoard board("- \n - \n - \n - \n - \n spawner 0 3:1 first " + sequence);
    board.LetFall();
    ExpectFullAndConsistent(board.run.Page());
    EXPECT_THAT(board.Board(), testing::ElementsAre("3", "3", "3", "2", "1"));
    EXPECT_EQ(std::ranges::count_if(board.run.Page().AllGrids(), &EliminateGrid::GetTopCoverItem), 2);
  }
}

TEST(Falls, BoardsEmptiedAtRandomAlwaysComeToRestFull) {
  const char* drawings[] = {
      "? ? ? ? ? ? ? \n ? ? ? ? ? ? ? \n ? ObstacleOne ? . ? ObstacleOne ? \n ? ? ? ? ? ? ? \n ? ? ?+Locker1 ? ? ? ? \n"
      "? ? ? ? ? ? ? \n wall up 5,3 1,5  wall left 0-1,1  spawner all ?:100 CoverIce1:1 atmost 6",
      "? ? . ? ? \n ? ?+CoverIce1 . ? ? \n ? ? . ? ? \n ? ? . ? ? \n portal 0-1 to 3-4  exit 3-4 \n"
      "spawner all ?:10 DoughNut:4 atmost 2",
      "? ? ? ? \n . . . ? \n ? ? ? ? \n ? . . . \n ? ? ? ? \n fall right 4,0-2 0,0-3  fall left 2,1-3  spawn 4,0",
  };
  for (const char* drawing : drawings) {
    SCOPED_TRACE(drawing);
    StillBoard board(drawing);
    const std::vector<EliminateGrid*>& grids = board.run.Page().AllGrids();
    engine::Random random(5);
    for (int round = 0; round < 1000; ++round) {
      // Some are destroyed while the board is still moving.
      for (int n = random.Whole(1, 8); n > 0; --n) {
        EliminateGrid& grid = *grids[random.Whole(0, std::ssize(grids))];
        if (grid.IsFallFreezed() || !grid.GetDerizItem()) continue;
        if (EliminateItem* ice = grid.GetTopCoverItem(); ice && random.Whole(0, 2) == 0) ice->ForceDestroy(-1, -1);
        if (EliminateItem* piece = grid.GetDerizItem()) piece->ForceDestroy(-1, -1);
        for (int steps = random.Whole(0, 5); steps > 0; --steps) board.StepFalls();
      }
      board.LetFall();
      ASSERT_NO_FATAL_FAILURE(ExpectFullAndConsistent(board.run.Page())) << "round " << round;
    }
  }
}

}  // namespace
}  // namespace deriz
