#include "frame/text/durations.h"

#include "engine/core/format.h"

namespace game::Unit {
namespace {

using engine::Format;

constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
constexpr const char* kOverdue = "--";

struct Duration {
  explicit Duration(int total)
      : days(total / kDay), hours(total % kDay / kHour), minutes(total % kHour / kMinute), seconds(total % kMinute) {}
  int days, hours, minutes, seconds;
};

}  // namespace

std::string ShowTime(int num) {
  const Duration d(num);
  if (num < 0) return kOverdue;
  if (num >= kDay) return Format("{0}D:{1}H:{2}M", d.days, d.hours, d.minutes);
  if (num >= kHour) return Format("{0}H:{1}M:{2}S", d.hours, d.minutes, d.seconds);
  return Format("{0}M:{1}S", d.minutes, d.seconds);
}

std::string ShowTime2(int num) {
  const Duration d(num);
  if (num >= kDay) return Format("{0}d  {1}h", d.days, d.hours);
  if (num >= kHour) return Format("{0}h  {1}m", d.hours, d.minutes);
  return ShowFrontTime(num);
}

std::string ShowTimeChat(int num) {
  const Duration d(num);
  if (num < 0) return kOverdue;
  if (num >= kDay) return Format("{0}d {1}h", d.days, d.hours);
  if (num >= kHour) return Format("{0}h {1}m", d.hours, d.minutes);
  if (num >= kMinute) return Format("{0}m {1}s", d.minutes, d.seconds);
  return Format("{0}s", d.seconds);
}

std::string ShowFrontTime(int num) {
  if (num < 0) return kOverdue;
  return engine::ToPadded(num / kMinute, 2) + ":" + engine::ToPadded(num % kMinute, 2);
}

std::string ShortDuration(int seconds) {
  if (seconds >= kHour) return Format("{0}h", seconds / kHour);
  if (seconds >= kMinute) return Format("{0}m", seconds / kMinute);
  return seconds >= 1 ? Format("{0}s", seconds) : "";
}

}  // namespace game::Unit
