#include "tests/deriz/rules/still_board.h"

namespace deriz {
namespace {

TEST(Hints, ThePieceNudgesAfterTheDelayAndIsPutBackByATouch) {
  StillBoard board("1 1 2 1");
  const engine::Object& moving = board.Piece(0, 3).Look().GetWaveTransform();
  const engine::Object& pulsing = board.Piece(0, 0).Look().GetWaveTransform();
  board.run.mover.ShowHint(board.run.rules.FindMostHint());
  board.Step(299);
  board.run.mover.ReShowHint();
  board.Step(299);
  EXPECT_EQ(moving.Position().x, 0);
  board.Step(15);
  EXPECT_LT(moving.Position().x, -0.05f);
  EXPECT_EQ(moving.Position().y, 0);
  EXPECT_GT(pulsing.Scale().x, 1);

  board.run.mover.HideHint();
  board.Step(5);
  EXPECT_EQ(moving.Position().x, 0);
  EXPECT_EQ(pulsing.Scale().x, 1);
}

TEST(Hints, TheDisplayEndsWhenOneOfItsPiecesGoes) {
  StillBoard board("1 1 2 1 \n spawn none");
  board.run.mover.ShowHint(board.run.rules.FindMostHint(), 0);
  board.Step(15);
  board.Piece(0, 0).ForceDestroy(-1, -1);
  board.Step(2);
  EXPECT_EQ(board.Piece(0, 3).Look().GetWaveTransform().Position().x, 0);
  EXPECT_EQ(board.Piece(0, 1).Look().GetWaveTransform().Scale().x, 1);
}

}  // namespace
}  // namespace deriz
