#include <algorithm>

#include "frame/time/time_mgr.h"

namespace game {

using engine::DateTime;

double TimeMgr::GetSubSeconds(DateTime startTimer, DateTime endTimer) {
  return std::max(engine::SecondsBetween(endTimer, startTimer), 0.0);
}

bool TimeMgr::IsNextDay(DateTime startTimer, DateTime endTimer) {
  return engine::Midnight(startTimer) > engine::Midnight(endTimer);
}

int TimeMgr::DayOfWeek(DateTime date) { return date.Weekday() == 0 ? 7 : date.Weekday(); }

bool TimeMgr::InSameWeek(DateTime baseTime, DateTime targetTime) {
  return FirstDayWeek(baseTime) == FirstDayWeek(targetTime);
}

engine::UtcTime TimeMgr::ConvertUtcTime(int64_t unixSeconds) {
  return engine::AddSeconds(engine::UtcTime{{engine::kUnixEpochTicks}}, static_cast<double>(unixSeconds));
}

}  // namespace game
