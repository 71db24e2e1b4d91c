// When each of the packs that share one slot is on sale. `EndOfPack` returns when its sale ends, or nothing if it can't
// be bought now.
#pragma once

#include <optional>

#include "frame/time/windows.h"

namespace game {

// The first seven days after `origin` are week 1.
int WeekNumber(engine::UtcTime origin, engine::UtcTime now);

// A pack that is on sale every other week. `start` and `end` are seconds from Monday 00:00.
struct FortnightlyWindow {
  int remainder;  // of the week's number divided by two
  int start, end;
};
std::optional<engine::UtcTime> EndOfPack(FortnightlyWindow window, int week, engine::UtcTime now);

// A pack that is sold once in its season. `boughtIn` is the end of the last season in which it was bought.
std::optional<engine::UtcTime> EndOfPack(EventWindow<> season, const engine::UtcTime* boughtIn, engine::UtcTime now);

}  // namespace game
