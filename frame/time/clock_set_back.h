#pragma once

#include "engine/core/date_time.h"

namespace game {

// A clock that was ahead has been put right, so some saved dates now lie in the future. A record names its dates in a
// method `void SetBack(const ClockSetBack& clock)`, and `app/saved_dates.cpp` names the record. A date that was never
// set stays so.
struct ClockSetBack {
  // When something began or was done: not later than now.
  void Start(engine::UtcTime& date) const;
  void Start(engine::LocalTime& date) const;
  // When something daily was done: not later than now either, and on the same day in another zone.
  void Day(engine::LocalTime& date) const;
  // The end of a wait, or of a time that the player was given: as much of it is left as before.
  void End(engine::UtcTime& date) const;
  void End(engine::LocalTime& date) const;
  // The end that the server gives to an event: the same moment, in the present zone.
  void Keep(engine::LocalTime& date) const;

  engine::UtcTime now;
  double seconds = 0;               // by which the clock was ahead
  engine::UtcTime since;            // the first moment that it showed wrongly; dates before that are true
  double zoneBefore = 0, zone = 0;  // seconds by which local time was ahead of UTC, and is now

 private:
  void MoveLocal(engine::LocalTime& date, void (ClockSetBack::*move)(engine::UtcTime&) const) const;
};

}  // namespace game
