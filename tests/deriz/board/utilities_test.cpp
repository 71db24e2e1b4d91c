#include <gmock/gmock.h>

#include "deriz/board/level/letter_code.h"
#include "deriz/words/bezier.h"
#include "deriz/words/device_rating.h"
#include "deriz/words/grid.h"

namespace deriz {
namespace {

TEST(BoardUtilities, LettersStandForNumbers) {
  for (int number = 0; number < 52; ++number) EXPECT_EQ(WordToNumber(NumberToWord(number)), number);
  EXPECT_EQ(NumberToWord(25), 'z');
  EXPECT_EQ(NumberToWord(26), 'A');
  EXPECT_EQ(WordToNumber('0'), 9);
}

TEST(BoardUtilities, ADifferenceInRowsDecidesTheDirectionFirst) {
  EXPECT_EQ(GridToGridDirection({2, 3}, {3, 4}), EliminateDirection::Up);
  EXPECT_EQ(GridToGridDirection({2, 3}, {2, 0}), EliminateDirection::Left);
  EXPECT_EQ(GridToGridDirection({2, 3}, {2, 3}), EliminateDirection::None);
  EXPECT_EQ(OppositeDirection(static_cast<EliminateDirection>(7)), EliminateDirection::None);
}

TEST(BoardUtilities, BezierCurves) {
  EXPECT_THAT(CountPascalTriangle(5), testing::ElementsAre(1, 4, 6, 4, 1));
  EXPECT_THAT(CountPascalTriangle(0), testing::IsEmpty());
  const engine::Vec2 arch[] = {{0, 0}, {1, 2}, {2, 0}};
  EXPECT_EQ(GetBesierPoint(arch, 0.5f), (engine::Vec2{1, 1}));
  EXPECT_EQ(GetBesierPoint(arch, 2), (engine::Vec2{4, -8}));
  EXPECT_EQ(GetBesierPoint({}, 0.5f), engine::Vec2{});
}

TEST(BoardUtilities, DevicesAreRatedByTheirWeakestPart) {
  using enum DevicePerformanceLevel;
  const std::pair<DeviceHardware, DevicePerformanceLevel> kCases[] = {
      {{1, 8, 6000, 8000}, High},   {{0x8086, 8, 6000, 8000}, Low}, {{1, 4, 6000, 8000}, Low},
      {{1, 8, 6000, 7999}, Middle}, {{1, 8, 5999, 8000}, Middle},   {{1, 8, 1999, 8000}, Low},
      {{1, 8, 6000, 3999}, Low},
  };
  for (const auto& [device, level] : kCases) EXPECT_EQ(GetDevicePerformanceLevel(device), level);
}

}  // namespace
}  // namespace deriz
