#include "engine/system/input.h"
#include "tests/deriz/rules/still_board.h"

namespace deriz {
namespace {

using engine::Vec2;

Vec2 PixelOf(StillBoard& board, int h, int w) { return board.run.WorldToScreen(board.Cell(h, w).Position().XY()); }

void Listen(StillBoard& board) {
  board.Step();
  board.run.interaction.Interaction();
}

void Drag(StillBoard& board, Vec2 from, Vec2 to, int finger = 0) {
  board.scene.input.Press(from, finger);
  Listen(board);
  board.scene.input.Release(to, finger);
  Listen(board);
}

TEST(Touches, ADragPointsAlongItsLongerSideAndUpOrDownInATie) {
  StillBoard board("1 2 3 \n 4 5 6 \n 1 2 3");
  const std::pair<Vec2, const char*> cases[] = {
      {{10, 10}, "2,1"}, {{11, 10}, "1,2"}, {{10, -10}, "0,1"}, {{-11, 10}, "1,0"}, {{0, 0}, "0,1"}};
  for (const auto& [drag, expected] : cases) {
    EXPECT_EQ(Name(board.run.interaction.SwitchDirectionGrid(board.Cell(1, 1), drag)), expected);
  }
  EXPECT_EQ(board.run.interaction.SwitchDirectionGrid(board.Cell(0, 0), {0, -5}), nullptr);
}

TEST(Touches, ACellReachesAlmostHalfWayToTheNext) {
  StillBoard board("1 2 3 \n 4 5 6 \n 1 2 3");
  for (EliminateGrid* grid : board.run.Page().AllGrids()) {
    const Vec2 centre = grid->Position().XY();
    EXPECT_EQ(board.run.interaction.GetDistanceJudgeGrid(centre + Vec2{0.3795f, -0.3795f}), grid);
    EXPECT_EQ(board.run.interaction.GetDistanceJudgeGrid(centre + Vec2{0.38f, 0}), nullptr);
  }
}

TEST(Touches, ADragOutOfTheCellSwapsUnlessSomethingIsInTheWay) {
  const std::pair<const char*, bool> cases[] = {
      {"1 2", true}, {"1 2 \n wall left 0,1", false}, {"1 2+CoverIce1", false}, {"1 ObstacleOne", false}};
  for (const auto& [drawing, swaps] : cases) {
    StillBoard board(drawing);
    const EliminateItem& piece = board.Piece(0, 0);
    board.scene.input.Press(PixelOf(board, 0, 0));
    Listen(board);
    board.scene.input.Move(PixelOf(board, 0, 0) + Vec2{20, 0});
    Listen(board);
    EXPECT_FALSE(piece.IsSwitching());
    board.scene.input.Move(PixelOf(board, 0, 1));
    Listen(board);
    EXPECT_EQ(piece.IsSwitching(), swaps) << drawing;
  }
}

TEST(Touches, ATapFiresASpecialPieceUnlessThePageForbidsIt) {
  const std::pair<const char*, int> cases[] = {{"Bomb 1", 19}, {"Bomb 1 \n notap 1", 20}, {"2 1", 20}};
  for (const auto& [drawing, movesLeft] : cases) {
    StillBoard board(drawing);
    board.scene.input.Press({1, 1}, 3);  // a finger that rests beside the board
    Listen(board);
    Drag(board, PixelOf(board, 0, 0), PixelOf(board, 0, 0));
    EXPECT_EQ(board.run.moves.Left(), movesLeft) << drawing;
  }
}

TEST(Touches, ATapMaySlipOutOfTheCellAndASwipeMayEndInIt) {
  struct Case {
    float from, to;  // in pixels below the cell's middle
    bool swaps;
  };
  for (const auto& [from, to, swaps] : std::initializer_list<Case>{{30, 44, false}, {30, 70, true}, {-30, 25, true}}) {
    StillBoard board("Horizon \n 1");
    const EliminateItem& pin = board.Piece(1, 0);
    Drag(board, PixelOf(board, 1, 0) - Vec2{0, from}, PixelOf(board, 1, 0) - Vec2{0, to});
    EXPECT_EQ(pin.IsSwitching(), swaps) << from << " to " << to;
    EXPECT_EQ(board.run.moves.Left(), swaps ? 20 : 19) << from << " to " << to;
  }
}

TEST(Touches, AFingerEndsOnlyWhatItHasBegun) {
  StillBoard board("Bomb 1 2");
  const Vec2 bomb = PixelOf(board, 0, 0), other = PixelOf(board, 0, 2);
  const auto with = [&](void (engine::Input::*change)(Vec2, int), int finger, Vec2 position) {
    (board.scene.input.*change)(position, finger);
    Listen(board);
  };
  with(&engine::Input::Press, 1, other);
  with(&engine::Input::Press, 2, bomb);
  with(&engine::Input::Release, 1, other);
  EXPECT_EQ(board.run.moves.Left(), 20);
  with(&engine::Input::Release, 2, bomb);
  EXPECT_EQ(board.run.moves.Left(), 19);
}

TEST(Touches, AnAutomaticPlayerCanTakeOver) {
  using Type = EliminateInteraction::InteractType;
  StillBoard board("Bomb 1");
  for (Type phase : {Type::begin, Type::end}) {
    board.run.interaction.MyInteractInfo = [&](Type& type, Vec2& position) {
      type = phase;
      position = PixelOf(board, 0, 0);
    };
    Listen(board);
  }
  EXPECT_EQ(board.run.moves.Left(), 19);
}

TEST(Touches, InBonusTimeTapsAreCountedInSeriesOfFiveSeconds) {
  StillBoard board("1 2");
  std::vector<int> counts;
  for (int step = 0; step < 8 * 60; ++step) {
    if (step % 120 == 0) board.scene.input.Press({1, 1});
    if (step % 120 == 1) board.scene.input.Release({1, 1});
    board.Step();
    if (board.run.interaction.WinInteraction()) counts.push_back(board.run.interaction.winInteractCount);
  }
  EXPECT_THAT(counts, testing::ElementsAre(1, 2, 3, 1));
}

}  // namespace
}  // namespace deriz
