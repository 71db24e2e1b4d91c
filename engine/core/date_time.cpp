#include "engine/core/date_time.h"

#include <algorithm>
#include <chrono>
#include <cmath>

#include "engine/core/format.h"

namespace engine {
namespace {

namespace chrono = std::chrono;
constexpr chrono::sys_days kFirstDay = chrono::year(1) / 1 / 1;

// Reads an ISO text from left to right. After a mismatch, `good` stays false.
struct IsoReader {
  bool Skip(char c) {
    const bool found = rest.starts_with(c);
    if (found) rest.remove_prefix(1);
    return found;
  }
  void Expect(char c) { good &= Skip(c); }
  bool AtDigit() const { return !rest.empty() && rest[0] >= '0' && rest[0] <= '9'; }
  int Digits(int count) {
    int value = 0;
    for (; count > 0 && AtDigit(); --count, rest.remove_prefix(1)) value = value * 10 + (rest[0] - '0');
    good &= count == 0;
    return value;
  }
  int64_t Fraction() {
    good &= AtDigit();
    int64_t ticks = 0;
    for (int64_t worth = kTicksPerSecond / 10; AtDigit(); worth /= 10) ticks += Digits(1) * worth;
    return ticks;
  }
  int64_t Offset() {
    if (rest.empty() || Skip('Z')) return 0;
    const int sign = Skip('-') ? -1 : 1;
    if (sign > 0) Expect('+');
    const int hours = Digits(2);
    Skip(':');
    const int minutes = Digits(2);
    good &= hours < 24 && minutes < 60;
    return sign * (hours * kTicksPerHour + minutes * kTicksPerMinute);
  }

  std::string_view rest;
  bool good = true;
};

}  // namespace

std::optional<DateTime> DateTime::From(Calendar c) {
  const auto within = [](int value, int first, int last) { return value >= first && value <= last; };
  if (!within(c.year, 1, 9999) || !within(c.month, 1, 12) || !within(c.day, 1, 31)) return std::nullopt;
  if (!within(c.hour, 0, 23) || !within(c.minute, 0, 59) || !within(c.second, 0, 59)) return std::nullopt;
  const chrono::year_month_day day = chrono::year(c.year) / c.month / c.day;
  if (!day.ok()) return std::nullopt;
  return DateTime{(chrono::sys_days(day) - kFirstDay).count() * kTicksPerDay + c.hour * kTicksPerHour +
                  c.minute * kTicksPerMinute + c.second * kTicksPerSecond};
}

std::optional<DateTime> DateTime::FromIso(std::string_view text) {
  IsoReader in{Trim(text)};
  Calendar calendar;
  int64_t extra = 0;
  calendar.year = in.Digits(4);
  in.Expect('-');
  calendar.month = in.Digits(2);
  in.Expect('-');
  calendar.day = in.Digits(2);
  if (in.Skip('T') || in.Skip(' ')) {
    calendar.hour = in.Digits(2);
    in.Expect(':');
    calendar.minute = in.Digits(2);
    if (in.Skip(':')) calendar.second = in.Digits(2);
    if (in.Skip('.')) extra = in.Fraction();
    extra -= in.Offset();
  }
  const auto date = From(calendar);
  if (!date || !in.good || !in.rest.empty()) return std::nullopt;
  return DateTime{std::clamp<int64_t>(date->ticks + extra, 0, kLastTick)};
}

Calendar DateTime::ToCalendar() const {
  const int64_t legal = std::clamp<int64_t>(ticks, 0, kLastTick);
  const chrono::year_month_day day(kFirstDay + chrono::days(legal / kTicksPerDay));
  const int second = static_cast<int>(legal % kTicksPerDay / kTicksPerSecond);
  return {static_cast<int>(day.year()),
          static_cast<int>(static_cast<unsigned>(day.month())),
          static_cast<int>(static_cast<unsigned>(day.day())),
          second / 3600,
          second / 60 % 60,
          second % 60};
}

std::string DateTime::ToIso() const {
  const Calendar c = ToCalendar();
  std::string text = Format("{0}-{1}-{2}T{3}:{4}:{5}", ToPadded(c.year, 4), ToPadded(c.month, 2), ToPadded(c.day, 2),
                            ToPadded(c.hour, 2), ToPadded(c.minute, 2), ToPadded(c.second, 2));
  if (const int64_t fraction = ticks % kTicksPerSecond; fraction > 0) {
    text.append(".").append(ToPadded(fraction, 7));
    text.erase(text.find_last_not_of('0') + 1);
  }
  return text;
}

int64_t ShiftTicks(int64_t ticks, double seconds) {
  constexpr double kWholeCalendar = static_cast<double>(kLastTick) / kTicksPerSecond + 1;
  double whole = 0;
  const double fraction =
      std::modf(std::isnan(seconds) ? 0 : std::clamp(seconds, -kWholeCalendar, kWholeCalendar), &whole);
  const int64_t shift = static_cast<int64_t>(whole) * kTicksPerSecond + std::llround(fraction * kTicksPerSecond);
  return std::clamp<int64_t>(std::clamp<int64_t>(ticks, 0, kLastTick) + shift, 0, kLastTick);
}

}  // namespace engine
