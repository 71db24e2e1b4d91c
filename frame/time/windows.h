// When events run. Plain functions of a table's numbers and a moment, on whichever clock the event keeps.
#pragma once

#include <optional>
#include <span>

#include "engine/core/date_time.h"

namespace game {

inline constexpr int kSecondsPerDay = 86400;
inline constexpr int kSecondsPerWeek = 7 * kSecondsPerDay;

enum class WindowEnd { Excluded, Included };

template <class Date = engine::UtcTime>
struct EventWindow {
  bool Contains(Date now, WindowEnd last = WindowEnd::Excluded) const {
    return start <= now && (last == WindowEnd::Included ? now <= end : now < end);
  }
  bool operator==(const EventWindow&) const = default;

  Date start, end;
};

// The window that holds `now`, if any. `start` and `end` are seconds from Monday 00:00; an end beyond the week reaches
// into the first days of the next.
template <std::derived_from<engine::DateTime> Date>
std::optional<EventWindow<Date>> WeeklyWindow(int start, int end, Date now, WindowEnd last = WindowEnd::Excluded) {
  const Date monday = engine::AddDays(engine::Midnight(now), -((now.Weekday() + 6) % 7));
  for (const double shift : {0, -kSecondsPerWeek}) {
    const EventWindow<Date> window{engine::AddSeconds(monday, start + shift), engine::AddSeconds(monday, end + shift)};
    if (window.Contains(now, last)) return window;
    if (end <= kSecondsPerWeek) break;
  }
  return std::nullopt;
}

// The first window that holds `now`, of rows with the columns `Start` and `End`.
template <class Row>
std::optional<EventWindow<>> WeeklyWindow(std::span<const Row> rows, engine::UtcTime now) {
  for (const Row& row : rows) {
    if (const auto window = WeeklyWindow(row.Start, row.End, now)) return window;
  }
  return std::nullopt;
}

// Windows as long as the first, each `pause` seconds after the end of the one before. A window includes its last
// second, and the first also holds all time before it.
struct RepeatingWindows {
  // Whether they repeat at all. If not, none is ever open.
  bool Valid() const { return Cycle() > 0; }
  bool IsOpen(engine::UtcTime now) const;
  // The one that began last, open or not.
  EventWindow<> Latest(engine::UtcTime now) const;

  int64_t Length() const;
  int64_t Cycle() const { return Length() + pause; }

  EventWindow<> first;
  int pause = 0;
};

// The day that holds `now`, for days that change `offset` seconds after midnight.
template <std::derived_from<engine::DateTime> Date>
EventWindow<Date> DailyWindow(Date now, int offset = 0) {
  Date end = engine::AddSeconds(engine::Midnight(now), offset);
  if (end <= now) end = engine::AddDays(end, 1);
  return {engine::AddDays(end, -1), end};
}

}  // namespace game
