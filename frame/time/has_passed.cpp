#include "frame/time/has_passed.h"

#include "frame/time/time_mgr.h"

namespace game {

bool HasPassed(const TimeMgr& time, engine::LocalTime date) {
  const double left = engine::SecondsBetween(time.GetDateTime(), date);
  return left <= 0 || time.IsConfirmed(engine::AddSeconds(time.GetUtcDateTime(), left));
}

bool HasPassed(const TimeMgr& time, engine::UtcTime date) {
  return date <= time.GetUtcDateTime() || time.IsConfirmed(date);
}

bool HasBegun(const TimeMgr& time, engine::LocalTime start) { return HasPassed(time, engine::AddDays(start, -1)); }

bool HasBegun(const TimeMgr& time, engine::UtcTime start) { return HasPassed(time, engine::AddDays(start, -1)); }

}  // namespace game
