#pragma once

#include "engine/core/json.h"

namespace game {

// "+08:00"
std::string ZoneText(int utcOffset);

// A record's local dates have no time zone. This appends the device's offset, such as "+09:00". Dates in UTC and those
// that were never set stay as they are.
void AddUtcOffset(engine::Json& value, int offsetSeconds);

}  // namespace game
