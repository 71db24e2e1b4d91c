#include "features/gift_bag/pack_windows.h"

namespace game {

int WeekNumber(engine::UtcTime origin, engine::UtcTime now) {
  return static_cast<int>(engine::SecondsBetween(origin, now) / kSecondsPerWeek) + 1;
}

std::optional<engine::UtcTime> EndOfPack(FortnightlyWindow window, int week, engine::UtcTime now) {
  const auto open = WeeklyWindow(window.start, window.end, now);
  if (week % 2 != window.remainder || !open) return std::nullopt;
  return open->end;
}

std::optional<engine::UtcTime> EndOfPack(EventWindow<> season, const engine::UtcTime* boughtIn, engine::UtcTime now) {
  if (!season.Contains(now) || (boughtIn && *boughtIn >= season.end)) return std::nullopt;
  return season.end;
}

}  // namespace game
