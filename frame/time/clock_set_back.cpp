#include "frame/time/clock_set_back.h"

#include <algorithm>

namespace game {

void ClockSetBack::Start(engine::UtcTime& date) const { date = std::min(date, now); }

void ClockSetBack::End(engine::UtcTime& date) const {
  if (date >= since) date = engine::AddSeconds(date, -seconds);
}

void ClockSetBack::Start(engine::LocalTime& date) const { MoveLocal(date, &ClockSetBack::Start); }

void ClockSetBack::Day(engine::LocalTime& date) const {
  date = std::min(date, {engine::AddSeconds<engine::DateTime>(now, zone)});
}

void ClockSetBack::End(engine::LocalTime& date) const { MoveLocal(date, &ClockSetBack::End); }

void ClockSetBack::Keep(engine::LocalTime& date) const {
  if (date.ticks != 0) date = engine::AddSeconds(date, zone - zoneBefore);
}

void ClockSetBack::MoveLocal(engine::LocalTime& date, void (ClockSetBack::*move)(engine::UtcTime&) const) const {
  if (date.ticks == 0) return;
  engine::UtcTime utc{engine::AddSeconds<engine::DateTime>(date, -zoneBefore)};
  (this->*move)(utc);
  date = {engine::AddSeconds<engine::DateTime>(utc, zone)};
}

}  // namespace game
