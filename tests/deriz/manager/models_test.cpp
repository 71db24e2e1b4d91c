// The plain models of a level, each without a board.
#include "deriz/manager/board_camera.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/level_table.h"
#include "deriz/manager/move_counter.h"
#include "deriz/manager/score.h"
#include "deriz/manager/synthetic_counter.h"
#include "deriz/manager/targets.h"
#include "deriz/presentation/performance_probe.h"
#include "tests/support/test_scene.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using React = EliminateReactType;
using testing::ElementsAre;
using testing::Pair;

EliminateReactInfo Record(React type, EliminateItemType makes = None) {
  EliminateReactInfo record;
  record.reactType = type;
  record.syntheticType = makes;
  return record;
}
EliminateReactInfo Match(EliminateItemType makes = None) { return Record(React::synthetic, makes); }

TEST(Score, AMoveIsWorthWhatItsFirstTwoRecordsSay) {
  const std::pair<std::vector<EliminateReactInfo>, int> kMoves[] = {
      {{Match()}, 30},
      {{Match(Vertical)}, 60},
      {{Match(Exchange)}, 90},
      {{Match(), Match()}, 90},
      {{Match(), Match(Missle)}, 150},
      {{Match(Bomb), Match()}, 210},
      {{Match(Horizon), Match(Exchange)}, 240},
      {{Match(Bomb), Match(Exchange), Match()}, 270},
      {{Record(React::ruinBall)}, 0},
      {{Record(React::bomb), Match()}, 60},
      {{Match(Bomb), Record(React::missle)}, 180},
      {{Record(React::cross), Match()}, 0},
  };
  engine::Log log;
  for (int number = 0; const auto& [move, points] : kMoves) {
    EliminateScore score({}, LevelDifficulty::Normal, log);
    score.CountInteractionScore(move);
    EXPECT_EQ(score.Score().score, points) << "move " << number;
    ++number;
  }
}

TEST(Score, EachCascadeAndFiringIsWorthMoreUntilTheNextMove) {
  engine::Log log;
  EliminateScore score({}, LevelDifficulty::Normal, log);
  const auto gainOf = [&](auto count) {
    const int before = score.Score().score;
    count();
    return score.Score().score - before;
  };
  EXPECT_EQ(gainOf([&] { score.CountAutoScore(std::vector(3, Match())); }), 60 + 90 + 120);
  EXPECT_EQ(gainOf([&] { score.CountReactionScore(React::bomb, true); }), 90);
  EXPECT_EQ(gainOf([&] { score.CountReactionScore(React::lineBomb, false); }), 1000);
  EXPECT_EQ(gainOf([&] { score.CountReactionScore(React::missle, true); }), 120);

  score.CountInteractionScore(std::array{Match()});
  EXPECT_EQ(gainOf([&] { score.CountAutoScore(std::array{Match(Bomb)}); }), 180);
  EXPECT_EQ(gainOf([&] { score.CountReactionScore(React::missle, true); }), 60);
}

TEST(Score, ThresholdsRiseAndOnlyHardLevelsGiveMoreThanThreeStars) {
  engine::Log log;
  for (const auto& [difficulty, most] : {std::pair{LevelDifficulty::Normal, 3}, {LevelDifficulty::Hard, 6}}) {
    EliminateScore score(std::array{149, 50, 300}, difficulty, log);
    EXPECT_THAT(score.Score().scores, ElementsAre(149, 150, 300, 301, 302, 303));
    score.CountInteractionScore(std::array{Match(), Match(Missle)});
    EXPECT_EQ(score.Stars(), 2);
    score.CountInteractionScore(std::array{Match(), Match(Bomb)});
    EXPECT_EQ(score.Stars(), most);
  }
}

TEST(SyntheticCounter, SpecialPiecesCountWhenMadeOthersWhenRemovedPairsInEitherOrder) {
  EliminateSyntheticCounter counter;
  for (const EliminateItemType type : {Bomb, Deriz1}) {
    counter.AddSyntheticCount(type, 1);
    counter.AddItemDestroyCount(type, 5);
  }
  counter.AddPropGroupTriggerCount(Bomb, Missle);
  counter.AddPropGroupTriggerCount(Missle, Bomb);
  EXPECT_EQ(counter.GetCount(Bomb), 1);
  EXPECT_EQ(counter.GetCount(Deriz1), 5);
  EXPECT_EQ(counter.GetCount(Bomb, Missle), 2);
  EXPECT_EQ(counter.GetCount(Bomb, Bomb), 0);
}

struct Models : testing::Test, tests::TestScene {
  MoveCounter moves{scene, 2};
};

TEST_F(Models, AFlyingPieceCountsOnlyIfFlightsAreIncluded) {
  Targets targets(std::array{EliminateTargetData{ObstacleTwo, 1}}, moves);
  targets.FreshTarget(ObstacleOne, 1, true);
  EXPECT_TRUE(targets.IsWinned(true));
  EXPECT_FALSE(targets.IsWinned(false));
  EXPECT_EQ(targets.TargetCount(ObstacleFive, false), 0);
  EXPECT_EQ(targets.TargetCount(ObstacleFive, true), 1);

  targets.FreshTarget(ObstacleOne, -1, true);
  targets.FreshTarget(ObstacleOne, -1, false);
  EXPECT_TRUE(targets.IsWinned(true));
  EXPECT_TRUE(targets.IsWinned(false));
}

TEST_F(Models, AGoalCompletesOnceAndOpensAgainWhenSomethingSpreads) {
  Targets targets(std::array{EliminateTargetData{Virus, 1}}, moves);
  int completions = 0;
  const engine::Hold listening = targets.completed.On([&](int, EliminateItemType) { ++completions; });
  targets.FreshTarget(Virus, -1, false);
  targets.FreshTarget(Virus, -1, false);
  EXPECT_EQ(completions, 1);
  EXPECT_FALSE(targets.IsTarget(Virus));

  targets.FreshTarget(Virus, 1, false);
  EXPECT_EQ(targets.TargetCount(Virus, true), 1);
  targets.FreshTarget(Virus, -1, false);
  EXPECT_EQ(completions, 2);
}

TEST_F(Models, CoinsCountUpAndTheLevelIsWonWhenTheMovesAreGone) {
  Targets targets(std::array{EliminateTargetData{Coin, 0}}, moves);
  targets.FreshTarget(Coin, 1, true);
  targets.FreshTarget(Coin, -1, false);
  EXPECT_EQ(targets.TargetCount(Coin, false), 1);
  EXPECT_FALSE(targets.IsWinned(false));
  moves.Use();
  moves.Use();
  EXPECT_TRUE(targets.IsWinned(false));
  EXPECT_FALSE(targets.IsLosed());
}

TEST_F(Models, AddedMovesCountUpOneByOneUnlessSilent) {
  std::vector<std::pair<int, int64_t>> shown;
  const engine::Hold listening =
      moves.countedUp.On([&](int number) { shown.emplace_back(number, scene.clock.Steps()); });
  moves.Add(5, false);
  EXPECT_EQ(moves.Left(), 7);
  Wait(1);
  moves.Add(3, true);
  EXPECT_EQ(moves.Shown(), 10);
  EXPECT_THAT(shown, ElementsAre(Pair(3, 0), Pair(4, 9), Pair(5, 18), Pair(6, 27), Pair(7, 36)));
}

TEST_F(Models, AnAdjustmentLeavesAFreshLevelOneMove) {
  moves.Add(-9, false);
  EXPECT_EQ(moves.Left(), 1);
  moves.Add(2, true);
  moves.Use();
  moves.Add(-9, false);
  EXPECT_EQ(moves.Left(), 0);
}

TEST_F(Models, CorrectingTheReportedMovesDoesNotChangeThePlayersMoves) {
  moves.AddInteractionUsedCount(3);
  moves.SetInteractionLeftCount(9);
  EXPECT_EQ(std::tuple(moves.Used(), moves.LeftInPlay(), moves.Left(), moves.Shown()), std::tuple(3, 9, 2, 2));
  moves.Use();
  EXPECT_EQ(std::tuple(moves.Used(), moves.LeftInPlay(), moves.Left(), moves.Shown()), std::tuple(4, 1, 1, 1));
}

TEST_F(Models, ALevelTableSkipsShortLinesAndKeepsTheFirstOfTwo) {
  const LevelTable table("1,9,9,9,9\n7,3\n8,3,3,3,3\r\n9, -2 ,x,1,1,1,1,4,5\nnine,1,1,1,1\n8,6,6,6,6\n", scene.log);
  EXPECT_EQ(table.At(1, PlayerType::None), 0) << "the header";
  EXPECT_EQ(table.At(7, PlayerType::None), 0);
  EXPECT_EQ(table.At(8, PlayerType::C), 3);
  EXPECT_EQ(table.At(8, PlayerType::D), 0);
  EXPECT_EQ(table.At(9, PlayerType::None), -2);
  EXPECT_EQ(table.At(9, PlayerType::A), 0);
  EXPECT_EQ(table.At(9, PlayerType::F), 4);
  EXPECT_EQ(table.At(9, PlayerType::G), 0);
  EXPECT_THAT(logged, ElementsAre(testing::HasSubstr("Level 8")));
}

TEST(BoardCamera, ItsSizeFollowsAspectAndNotch) {
  const std::pair<engine::Screen, float> kScreens[] = {
      {{1000, 2000}, 7.063f},
      {{720, 1280}, 6.7147f},
      {{750, 1000}, 6.9237f},
      {{2000, 1000}, 7},
      {{720, 1280, {.top = 128}}, 6.7147f * 0.67f / 0.57f},
      {{900, 2000, {.top = 200}}, 7.8541f},
  };
  for (const auto& [screen, size] : kScreens) EXPECT_NEAR(FramingFor(screen).orthographicSize, size, 0.001f);
}

TEST(PerformanceProbe, TheFifthSlowWindowLowersItForGood) {
  PerformanceProbe probe;
  for (int window = 0; window < 4; ++window) {
    probe.FPS(0.6f);
    for (int picture = 0; picture < 11; ++picture) probe.FPS(0.046f);
    probe.ResetWindow();
  }
  EXPECT_EQ(probe.GetDevicePerformanceLevel(), DevicePerformanceLevel::Middle);
  for (int picture = 0; picture < 10; ++picture) probe.FPS(0.051f);
  probe.SetDevicePerformanceLevel(DevicePerformanceLevel::High);
  EXPECT_EQ(probe.GetDevicePerformanceLevel(), DevicePerformanceLevel::Low);
}

TEST(FreeTime, IsWrittenInItsTwoLargestUnits) {
  EXPECT_EQ(PropFreeTimeText(89), "01:29");
  EXPECT_EQ(PropFreeTimeText(3900), "01h 05m");
  EXPECT_EQ(PropFreeTimeText(2 * 86400 + 3 * 3600 + 59), "02d 03h");
}

}  // namespace
}  // namespace deriz
