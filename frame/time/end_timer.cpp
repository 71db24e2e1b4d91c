#include "frame/time/end_timer.h"

#include "frame/time/time_mgr.h"

namespace game {

double SecondsUntil(const TimeMgr& time, engine::UtcTime date) {
  return TimeMgr::GetSubSeconds(date, time.GetUtcDateTime());
}

double SecondsUntil(const TimeMgr& time, engine::LocalTime date) {
  return TimeMgr::GetSubSeconds(date, time.GetDateTime());
}

void EndTimer::After(double seconds, std::function<void()> action) {
  pending = time.HoldTimer(time.SetTimeout(seconds, std::move(action)));
}

}  // namespace game
