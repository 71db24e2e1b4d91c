#include "tools/tables/event_dates.h"

#include <regex>

namespace tools {

using namespace std::chrono;

Window TrophyCup(sys_days today) {
  constexpr weeks kLength{12};
  sys_days start = 2026y / December / 21;
  while (start + kLength <= today) start += kLength;
  return {start, start + kLength};
}

// From the last Monday before Christmas Day.
Window HolidayPack(sys_days today) {
  for (year december = year_month_day(today).year() - years(1);; ++december) {
    const sys_days eve = december / December / 24, start = eve - (weekday(eve) - Monday), end = start + weeks(2);
    if (today < end) return {start, end};
  }
}

std::string WithDates(const std::string& sheet, const std::string& event, const Window& window, sys_days today) {
  const auto dateOf = [&](const std::string& row) {
    std::smatch found;
    std::regex_search(sheet, found, std::regex("\n" + event + row + "\t[^\t\n]*\t(\\d+)"));
    return sys_seconds(seconds(found.empty() ? 0 : std::stoll(found[1])));
  };
  // Who sets a new start and forgets the end keeps both, and the tables' test tells of it.
  const bool isOver = dateOf("Start") < dateOf("End") && dateOf("End") <= today;
  const auto dated = [&](const std::string& text, const std::string& row, sys_days date) {
    const std::regex old("(\n" + event + row + "\t[^\t\n]*\t)" + (isOver ? "\\d+" : "0") + "\\b");
    return std::regex_replace(text, old, "$01" + std::to_string(sys_seconds(date).time_since_epoch().count()));
  };
  return dated(dated(sheet, "Start", window.start), "End", window.end);
}

}  // namespace tools
