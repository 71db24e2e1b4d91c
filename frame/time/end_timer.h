#pragma once

#include <functional>

#include "engine/core/date_time.h"
#include "engine/core/hold.h"

namespace game {

class TimeMgr;

// Seconds from now on the clock of the date's kind; 0 once it has passed.
double SecondsUntil(const TimeMgr& time, engine::UtcTime date);
double SecondsUntil(const TimeMgr& time, engine::LocalTime date);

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
