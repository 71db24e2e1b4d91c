// A contest that was settled, or a treasure that was opened, never opens again in the same window, whatever date the
// device shows later.
#pragma once

#include <string_view>

#include "engine/core/date_time.h"

namespace game {

struct Context;

namespace SettledWindows {

bool Contains(const Context& context, std::string_view contest, engine::UtcTime end);
void Note(const Context& context, std::string_view contest, engine::UtcTime end);

}  // namespace SettledWindows
}  // namespace game
