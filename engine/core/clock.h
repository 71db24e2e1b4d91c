#pragma once

#include <cstdint>

#include "engine/core/date_time.h"
#include "engine/core/step.h"

namespace engine {

// The time since the start and the device's clock. Both stand still within a step. Headless they are the sum of the
// steps; the window adds the time that no step covered and keeps the date in line with the system's.
class Clock {
 public:
  // The number of the step that runs or ran last: 1 in the first.
  const int64_t& Steps() const { return steps; }
  // The seconds that the steps add up to, gaps excluded.
  double Stepped() const { return static_cast<double>(steps) / kStepsPerSecond; }
  // Seconds since the start, gaps included.
  double Real() const { return Stepped() + gaps; }

  UtcTime Utc() const { return AddSeconds(dateWhenSet, Real() - realWhenSet); }
  LocalTime Local() const { return {AddSeconds<DateTime>(Utc(), utcOffset)}; }
  void Set(UtcTime now) {
    dateWhenSet = now;
    realWhenSet = Real();
  }

  // Adds time that passed without steps, such as a suspension. All of it arrives with the next step.
  void Skip(double seconds) { nextGap += seconds; }
  void Advance() {
    ++steps;
    gaps += nextGap;
    nextGap = 0;
  }

  int utcOffset = 0;  // local time minus UTC, in seconds

 private:
  int64_t steps = 0;
  double gaps = 0, nextGap = 0, realWhenSet = 0;
  UtcTime dateWhenSet{{kUnixEpochTicks + 20'458 * kTicksPerDay + 12 * kTicksPerHour}};  // Monday 2026-01-05, noon
};

}  // namespace engine
