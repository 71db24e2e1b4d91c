#pragma once

#include <functional>

#include "engine/core/date_time.h"
#include "engine/core/hold.h"

namespace game {

class TimeMgr;

// Seconds from now on the clock of the date's kind; 0 once it has passed.
double SecondsUntil(const TimeMgr& time, engine::UtcTime date);
double SecondsUntil(const TimeMgr& time, engine::LocalTime date);

template <std::derived_from<engine::DateTime> Date>
bool HasPassed(const TimeMgr& time, Date date) {
  return SecondsUntil(time, date) == 0;
}
// Whether a wrong date has begun an event: its start lies more than a day ahead. A flight through the time zones puts
// it less far off.
template <std::derived_from<engine::DateTime> Date>
bool BeganTooEarly(const TimeMgr& time, Date start) {
  return !HasPassed(time, engine::AddDays(start, -1));
}

// One pending call: setting it again, also from inside the call, replaces the earlier one, and it ends with its owner.
// For a moment that has passed, the call comes at the clock's next tick.
class EndTimer {
 public:
  explicit EndTimer(TimeMgr& time) : time(time) {}

  template <std::derived_from<engine::DateTime> Date>
  void At(Date end, std::function<void()> action) {
    After(SecondsUntil(time, end), std::move(action));
  }
  void After(double seconds, std::function<void()> action);
  void Stop() { pending.End(); }

 private:
  TimeMgr& time;
  engine::Hold pending;
};

}  // namespace game
