#include "devtools/autoplayer/statistics.h"

#include <gmock/gmock.h>

namespace deriz::autoplayer {
namespace {

Statistics Plays(int budget, const std::vector<int>& moves) {
  Statistics plays{.Now_Level = 7, .Level_StepMaxNoChange = budget};
  for (const int used : moves) plays.Record(used);
  return plays;
}

TEST(Statistics, TheFiguresOfThreePlaysAreRight) {
  const Statistics plays = Plays(12, {14, 10, 12});
  EXPECT_EQ(plays.LevelLog(12),
            "7关 第3次 步数=12<color=#00A7FF> 平均=12</color><color=#FF0000> 前50%=11</color>"
            "<color=#00A7FF> 标准差=1.63</color><color=#FF0000> 预测=45%</color><color=#00A7FF> 平均=48%</color>");
  EXPECT_EQ(plays.GetThreeOfOneStep(), 11);
  EXPECT_EQ(plays.GetLastOfStep(), 13);
  EXPECT_EQ(plays.GetTrueFaild(), "66%");
  EXPECT_FLOAT_EQ(plays.NowLevelDefaultRate(), 1.0f / 3);
}

TEST(Statistics, WithoutPlaysAllFiguresAreZero) {
  Statistics plays = Plays(12, {9});
  plays.Clear();
  EXPECT_THAT(plays.LevelLog(0), testing::HasSubstr("第0次 步数=0<color=#00A7FF> 平均=0</color>"));
  EXPECT_EQ(plays.GetTowOfOneStep() + plays.GetThreeOfOneStep() + plays.GetLastOfStep() + plays.GetDistance(), 0);
  EXPECT_EQ(plays.GetTrueFaild(), "0%");
}

TEST(Statistics, TheSpreadLeavesOutTheExtremesOfLongSeries) {
  for (const auto& [count, spread] : {std::pair{9, "4.64"}, {10, "2.00"}, {23, "1.23"}, {24, "0.00"}}) {
    std::vector<int> moves(count - 4, 10);
    moves.insert(moves.begin() + 2, {1, 19, 6, 14});
    EXPECT_EQ(Plays(12, moves).SpreadText(), spread) << count;
  }
}

TEST(Statistics, FailureRatesByMovesToSpare) {
  for (const auto& [toSpare, rate] : {std::pair{50, "10"},
                                      {6, "10"},
                                      {5, "25"},
                                      {0, "48"},
                                      {-3, "60"},
                                      {-8, "88"},
                                      {-14, "94"},
                                      {-15, "95"},
                                      {-40, "95"}}) {
    EXPECT_EQ(Statistics::RateText(Plays(60, {}).GetFaildRate(60 - toSpare)), rate) << toSpare;
  }
}

}  // namespace
}  // namespace deriz::autoplayer
