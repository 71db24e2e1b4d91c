#include "tools/tables/event_dates.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tools {
namespace {

using namespace std::chrono;

TEST(EventDates, TheWindowIsThatOfTheDayOrTheNext) {
  const struct {
    sys_days today, cup, pack;
  } cases[] = {
      {2026y / June / 1, 2026y / December / 21, 2026y / December / 21},
      {2027y / January / 3, 2026y / December / 21, 2026y / December / 21},
      {2027y / January / 4, 2026y / December / 21, 2027y / December / 20},
      {2027y / March / 14, 2026y / December / 21, 2027y / December / 20},
      {2027y / March / 15, 2027y / March / 15, 2027y / December / 20},
      {2028y / December / 25, 2028y / October / 23, 2028y / December / 18},  // Christmas Day is a Monday.
  };
  for (const auto& [today, cup, pack] : cases) {
    EXPECT_EQ(TrophyCup(today), (Window{cup, cup + weeks(12)})) << today.time_since_epoch().count();
    EXPECT_EQ(HolidayPack(today), (Window{pack, pack + weeks(2)})) << today.time_since_epoch().count();
  }
}

TEST(EventDates, AnOperatorsDatesStayUntilTheyAreOver) {
  const Window window{2026y / December / 21, 2027y / January / 4};
  const sys_days today = 2026y / October / 19;
  const std::string filled = "id\nFairStart\tfirst\t1797811200\t0\nFairEnd\t\t1799020800\n";
  EXPECT_EQ(WithDates("id\nFairStart\tfirst\t0\t0\nFairEnd\t\t0\n", "Fair", window, today), filled);
  const std::string set = "id\nFairStart\tfirst\t1791158400\t0\nFairEnd\t\t1792368000\n";
  EXPECT_EQ(WithDates(set, "Fair", window, today - days(1)), set);
  EXPECT_EQ(WithDates(set, "Fair", window, today), filled);
  const std::string withOldEnd = "id\nFairStart\tfirst\t1799020800\t0\nFairEnd\t\t1792368000\n";
  EXPECT_EQ(WithDates(withOldEnd, "Fair", window, today), withOldEnd);
}

}  // namespace
}  // namespace tools
