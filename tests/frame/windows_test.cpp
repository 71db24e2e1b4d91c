#include "frame/time/windows.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::UtcTime;

UtcTime UtcAt(std::string_view iso) { return {engine::DateTime::FromIso(iso).value()}; }

TEST(Windows, AWeeklyOneMayReachIntoTheNextWeek) {
  constexpr int kSundayNight = kSecondsPerWeek - 3600, kMondayNoon = kSecondsPerWeek + 12 * 3600;
  const EventWindow<> window{UtcAt("2026-12-27T23:00"), UtcAt("2026-12-28T12:00")};
  const std::pair<const char*, bool> cases[] = {{"2026-12-27T22:59:59", false},
                                                {"2026-12-27T23:00", true},
                                                {"2026-12-28T10:00", true},
                                                {"2026-12-28T12:00", false},
                                                {"2026-12-30T10:00", false}};
  for (const auto& [now, inside] : cases) {
    EXPECT_EQ(WeeklyWindow(kSundayNight, kMondayNoon, UtcAt(now)), inside ? std::optional(window) : std::nullopt)
        << now;
  }
  EXPECT_EQ(WeeklyWindow(kSundayNight, kMondayNoon, window.end, WindowEnd::Included), window);
}

TEST(Windows, RepeatingOnesIncludeTheirLastSecond) {
  const auto second = [](int n) { return engine::AddSeconds(UtcAt("2024-01-01"), n); };
  const RepeatingWindows windows{{second(0), second(100)}, 50};
  for (const int open : {-500, 0, 100, 150, 250}) EXPECT_TRUE(windows.IsOpen(second(open))) << open;
  for (const int closed : {101, 149, 251}) EXPECT_FALSE(windows.IsOpen(second(closed))) << closed;
  EXPECT_EQ(windows.Latest(second(160)), (EventWindow<>{second(150), second(250)}));
  EXPECT_EQ(windows.Latest(second(-500)), windows.first);
  EXPECT_FALSE((RepeatingWindows{{second(0), second(0)}, 0}.IsOpen(second(0))));
}

TEST(Windows, ADayChangesAtItsOffset) {
  EXPECT_EQ(DailyWindow(UtcAt("2026-12-28T23:00")).end, UtcAt("2026-12-29"));
  EXPECT_EQ(DailyWindow(UtcAt("2026-12-28T00:30"), 3600).end, UtcAt("2026-12-28T01:00"));
  EXPECT_EQ(DailyWindow(UtcAt("2026-12-28T01:00"), 3600).start, UtcAt("2026-12-28T01:00"));
}

}  // namespace
}  // namespace game
