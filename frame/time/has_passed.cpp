#include "frame/time/has_passed.h"

#include "frame/time/time_mgr.h"

namespace game {

bool HasPassed(const TimeMgr& time, engine::LocalTime date) {
  const double left = engine::SecondsBetween(time.GetDateTime(), date);
  return left <= 0 || time.IsConfirmed(engine::AddSeconds(time.GetUtcDateTime(), left));
}

}  // namespace game
