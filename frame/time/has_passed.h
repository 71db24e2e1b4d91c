#pragma once

#include "engine/core/date_time.h"

namespace game {

class TimeMgr;

// Whether a date has passed on the device's clock, or had when the server last told the time.
bool HasPassed(const TimeMgr& time, engine::LocalTime date);

}  // namespace game
