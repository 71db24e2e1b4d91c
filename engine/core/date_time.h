#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

inline constexpr int64_t kTicksPerMillisecond = 10'000;
inline constexpr int64_t kTicksPerSecond = 1000 * kTicksPerMillisecond;
inline constexpr int64_t kTicksPerMinute = 60 * kTicksPerSecond;
inline constexpr int64_t kTicksPerHour = 60 * kTicksPerMinute;
inline constexpr int64_t kTicksPerDay = 24 * kTicksPerHour;
inline constexpr int64_t kUnixEpochTicks = 719'162 * kTicksPerDay;
inline constexpr int64_t kLastTick = 3'652'059 * kTicksPerDay - 1;  // the end of the year 9999

// A date as a calendar and a clock show it.
struct Calendar {
  int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
  bool operator==(const Calendar&) const = default;
};

// A count of 100 ns since the start of the year 1. In saves, zero is a date that isn't set.
struct DateTime {
  int64_t ticks = 0;

  auto operator<=>(const DateTime&) const = default;

  // None for a date that doesn't exist.
  static std::optional<DateTime> From(Calendar calendar);
  // "2026-12-24", then optionally "T18:00", seconds, decimals, and "Z" or an offset, which is subtracted.
  static std::optional<DateTime> FromIso(std::string_view text);

  Calendar ToCalendar() const;
  // 0 is Sunday.
  int Weekday() const { return static_cast<int>((ticks / kTicksPerDay + 1) % 7); }
  // "2026-12-24T18:00:00", with as many of seven decimals as it needs.
  std::string ToIso() const;
};

struct UtcTime : DateTime {};
struct LocalTime : DateTime {};

// The result is clamped to the years 1 to 9999.
int64_t ShiftTicks(int64_t ticks, double seconds);

template <std::derived_from<DateTime> T>
T AddSeconds(T date, double seconds) {
  date.ticks = ShiftTicks(date.ticks, seconds);
  return date;
}
template <std::derived_from<DateTime> T>
T AddDays(T date, double days) {
  return AddSeconds(date, days * 86400);
}
template <std::derived_from<DateTime> T>
T Midnight(T date) {
  date.ticks -= date.ticks % kTicksPerDay;
  return date;
}
// Negative if `to` is the earlier. Both must be of one kind.
template <std::derived_from<DateTime> T>
double SecondsBetween(T from, T to) {
  return static_cast<double>(to.ticks - from.ticks) / kTicksPerSecond;
}

}  // namespace engine
