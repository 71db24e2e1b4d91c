#include "data/unlimited_props.h"

#include <algorithm>
#include <limits>

#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"
#include "frame/time/end_timer.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

struct Prop {
  std::string_view key;
  Topic<PropCountOrEnd> topic;
};

constexpr Prop kProps[] = {
    {ProConst::DATA_LEVEL_FRONT_UNLIMITED_1, ProConst::MESSAGE_UPDATE_DATA_LEVEL_FRONT_1},
    {ProConst::DATA_LEVEL_FRONT_UNLIMITED_2, ProConst::MESSAGE_UPDATE_DATA_LEVEL_FRONT_2},
    {ProConst::DATA_LEVEL_FRONT_UNLIMITED_3, ProConst::MESSAGE_UPDATE_DATA_LEVEL_FRONT_3},
};

}  // namespace

void UnlimitedProps::Init() {
  subscriptions.Clear();
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, [this] { Read(); });
  Read();
}

void UnlimitedProps::Read() {
  for (size_t prop = 0; prop < periods.size(); ++prop) {
    context.time.ClearTimer(periods[prop].timer);
    periods[prop] = {context.store.GetObjectData<engine::LocalTime>(kProps[prop].key)};
    if (SecondsUntil(context.time, periods[prop].end) > 0) StartTimer(prop);
  }
}

int UnlimitedProps::GetTimeLeft(std::string_view key) const {
  const double left = SecondsUntil(context.time, context.store.GetObjectData<engine::LocalTime>(key));
  return static_cast<int>(std::min<double>(left, std::numeric_limits<int>::max()));
}

void UnlimitedProps::AddUnlimitedProp(std::string_view key, int seconds) {
  const size_t prop = std::ranges::find(kProps, key, &Prop::key) - kProps;
  if (prop == periods.size()) return;
  Period& period = periods[prop];
  period.end = engine::AddSeconds(context.store.GetObjectData<engine::LocalTime>(key), seconds);
  context.store.SaveObjectData(key, period.end);

  if (!context.time.GetTimer(period.timer)) return;
  context.time.ClearTimer(period.timer);
  if (SecondsUntil(context.time, period.end) > 0) {
    EndUnlimited(prop);  // Makes the displays refresh.
    StartTimer(prop);
  }
}

void UnlimitedProps::StartTimer(size_t prop) {
  periods[prop].timer =
      context.time.SetTimeout(SecondsUntil(context.time, periods[prop].end), [this, prop] { EndUnlimited(prop); });
}

void UnlimitedProps::EndUnlimited(size_t prop) {
  context.messages.SendMessage(kProps[prop].topic, engine::DateTime(periods[prop].end));
}

}  // namespace game
