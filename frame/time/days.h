#pragma once

#include <algorithm>
#include <map>
#include <vector>

#include "engine/core/date_time.h"

namespace game {

struct Context;

// The days on which daily things begin again. Each begins once, whatever the device's date says: if a wrong date has
// begun a day too early, a later day is skipped for it. So a wrong date gains nothing, and costs no more than it gave.
class Days {
 public:
  // `now` refers to the game's clock, which keeps running.
  Days(Context& context, const engine::LocalTime& now);

  // For days that change at this hour: when the current one began, and when the next will. The first is never later
  // than now, so that what is saved now belongs to the current day.
  engine::LocalTime Today(int hour) { return StartOf(std::min(Of(hour).today, DayOnTheClock(hour)), hour); }
  engine::LocalTime Next(int hour);

  // Begins the days that are due; true if there were any.
  bool Begin();
  // Call it when another player's saves may have been opened. No new day begins until the next `Begin`.
  void Wait();

 private:
  struct Record {
    bool Begin(int day);

    int today = 0;  // like the others, counted from the first day of the calendar
    std::vector<int> begun;
    int seen = 0;  // Not saved. The day on the clock when it was last looked at.

    void Fields(auto& f) {
      f("today", today);
      f("begun", begun);
    }
  };

  Record& Of(int hour);
  bool Begin(int hour, Record& record);
  int DayOnTheClock(int hour) const;
  static engine::LocalTime StartOf(int day, int hour);

  Context& context;
  const engine::LocalTime& now;
  bool waits = true;
  std::map<int, Record> records;  // by hour
};

}  // namespace game
