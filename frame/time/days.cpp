#include "frame/time/days.h"

#include <algorithm>

#include "engine/core/format.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr size_t kKeptDays = 1000;

std::string KeyOf(int hour) { return engine::Format("Days_Begun_{0}", hour); }

}  // namespace

Days::Days(Context& context, const engine::LocalTime& now) : context(context), now(now) {}

engine::LocalTime Days::Next(int hour) {
  const int day = DayOnTheClock(hour);
  const std::vector<int>& begun = Of(hour).begun;
  const auto paidInAdvance = static_cast<int>(begun.end() - std::ranges::upper_bound(begun, day));
  return StartOf(day + paidInAdvance + 1, hour);
}

bool Days::Begin() {
  waits = false;
  bool any = false;
  for (auto& [hour, record] : records) any |= Begin(hour, record);
  return any;
}

void Days::Wait() {
  waits = true;
  records.clear();
  Of(0);
}

Days::Record& Days::Of(int hour) {
  const auto [found, isNew] = records.try_emplace(hour);
  if (isNew) {
    found->second = context.store.GetObjectData<Record>(KeyOf(hour));
    if (!waits || found->second.begun.empty()) Begin(hour, found->second);
  }
  return found->second;
}

bool Days::Begin(int hour, Record& record) {
  const int day = DayOnTheClock(hour);
  if (std::exchange(record.seen, day) == day) return false;
  const bool isNew = record.Begin(day);
  context.store.SaveObjectData(KeyOf(hour), record);
  return isNew;
}

// Returns whether it is a new day.
bool Days::Record::Begin(int day) {
  const auto later = std::ranges::upper_bound(begun, day);
  if (later == begun.begin()) {  // The first of all, or the date was wrong from the start.
    today = day;
    begun.insert(later, day);
    return begun.size() == 1;
  }
  int last = *std::prev(later);
  for (auto ahead = later; ahead != begun.end() && last < day; ++ahead) *ahead = ++last;
  today = std::min(today, day);
  if (last == day) return false;
  today = day;
  begun.push_back(day);
  if (begun.size() > kKeptDays) begun.erase(begun.begin());
  return true;
}

int Days::DayOnTheClock(int hour) const {
  return static_cast<int>((now.ticks - hour * engine::kTicksPerHour) / engine::kTicksPerDay);
}

engine::LocalTime Days::StartOf(int day, int hour) {
  return {{day * engine::kTicksPerDay + hour * engine::kTicksPerHour}};
}

}  // namespace game
