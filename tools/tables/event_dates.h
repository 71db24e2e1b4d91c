// The windows of the two events that don't repeat by themselves.
#pragma once

#include <chrono>
#include <string>

namespace tools {

struct Window {
  std::chrono::sys_days start, end;
  bool operator==(const Window&) const = default;
};

// These return the window that is open on that day, or else the next one.
Window TrophyCup(std::chrono::sys_days today);
Window HolidayPack(std::chrono::sys_days today);

// The sheet with these dates in its rows `event`Start and `event`End, in place of 0 and of an event that is over.
std::string WithDates(const std::string& sheet, const std::string& event, const Window& window,
                      std::chrono::sys_days today);

}  // namespace tools
