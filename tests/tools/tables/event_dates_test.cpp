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

TEST(EventDates, AnOperatorsDatesStay) {
  const Window window{2026y / December / 21, 2027y / January / 4};
  EXPECT_EQ(WithDates("id\nFairStart\tfirst\t0\t0\nFairEnd\t\t0\n", "Fair", window),
            "id\nFairStart\tfirst\t1797811200\t0\nFairEnd\t\t1799020800\n");
  const std::string set = "id\nFairStart\t\t1797811201\nFairEnd\t\t1799020801\t0\n";
  EXPECT_EQ(WithDates(set, "Fair", window), set);
}

}  // namespace
}  // namespace tools
