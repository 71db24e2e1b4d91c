#pragma once

#include "engine/core/date_time.h"

namespace game {

class TimeMgr;

// Whether a date has passed on the device's clock, or had when the server last told the time.
bool HasPassed(const TimeMgr& time, engine::LocalTime date);
bool HasPassed(const TimeMgr& time, engine::UtcTime date);
// False for what can only have begun under a wrong date, since it lies further ahead than a flight puts it.
bool HasBegun(const TimeMgr& time, engine::LocalTime start);
bool HasBegun(const TimeMgr& time, engine::UtcTime start);

}  // namespace game
