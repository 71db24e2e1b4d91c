// A contest that was settled, or a treasure that was opened, never opens again in the same window, whatever date the
// device shows later.
#pragma once

#include <string_view>

#include "engine/core/date_time.h"

namespace game {

struct Context;

namespace SettledWindows {

bool Contains(const Context& context, std::string_view contest, engine::UtcTime end);
// Whether it may begin in the window with this end: neither was it settled there, nor has the server said that the end
// has passed.
bool MayOpen(const Context& context, std::string_view contest, engine::UtcTime end);
void Note(const Context& context, std::string_view contest, engine::UtcTime end);

}  // namespace SettledWindows
}  // namespace game
