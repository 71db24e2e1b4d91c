#pragma once

#include "engine/core/date_time.h"

namespace game {

class TimeMgr;

// Whether a date has passed on the device's clock, or had when the server last told the time.
bool HasPassed(const TimeMgr& time, engine::LocalTime date);
bool HasPassed(const TimeMgr& time, engine::UtcTime date);
// Whether an event that was noted as begun really has. If its start lies more than a day ahead, a wrong date has begun
// it; a flight through the time zones puts it less far off.
bool HasBegun(const TimeMgr& time, engine::LocalTime start);
bool HasBegun(const TimeMgr& time, engine::UtcTime start);

}  // namespace game
