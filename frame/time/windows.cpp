#include "frame/time/windows.h"

#include <algorithm>

namespace game {
namespace {

int64_t WholeSeconds(engine::UtcTime from, engine::UtcTime to) {
  return (to.ticks - from.ticks) / engine::kTicksPerSecond;
}

int64_t Elapsed(const RepeatingWindows& windows, engine::UtcTime now) {
  return std::max<int64_t>(0, WholeSeconds(windows.first.start, now));
}

}  // namespace

int64_t RepeatingWindows::Length() const { return WholeSeconds(first.start, first.end); }

bool RepeatingWindows::IsOpen(engine::UtcTime now) const {
  return Valid() && Elapsed(*this, now) % Cycle() <= Length();
}

EventWindow<> RepeatingWindows::Latest(engine::UtcTime now) const {
  if (!Valid()) return first;
  const auto shift = static_cast<double>(Elapsed(*this, now) / Cycle() * Cycle());
  return {engine::AddSeconds(first.start, shift), engine::AddSeconds(first.end, shift)};
}

}  // namespace game
