#include "app/saved_dates.h"

#include "data/active_users_services.h"
#include "data/data_mgr.h"
#include "data/game_data.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/time/clock_set_back.h"

namespace game {
namespace {

struct SavedDates {
  const char* key;
  void (*setBack)(DataMgr& store, const char* key, const ClockSetBack& clock);
};

template <class Record>
void DatesOf(DataMgr& store, const char* key, const ClockSetBack& clock) {
  auto record = store.GetObjectData<Record>(key);
  const std::string before = engine::ToJson(record);
  record.SetBack(clock);
  if (engine::ToJson(record) != before) store.SaveObjectData(key, record);
}

void End(DataMgr& store, const char* key, const ClockSetBack& clock) {
  auto date = store.GetObjectData<engine::LocalTime>(key);
  clock.End(date);
  store.SaveObjectData(key, date);
}

// What follows the clock when it turns out to have been ahead: records that name their dates in `SetBack`, and dates
// that stand alone.
constexpr SavedDates kSavedDates[] = {
    {ProConst::GAME_DATA_Life, DatesOf<LifeData>}, {ProConst::DATA_LEVEL_FRONT_UNLIMITED_1, End},
    {ProConst::DATA_LEVEL_FRONT_UNLIMITED_2, End}, {ProConst::DATA_LEVEL_FRONT_UNLIMITED_3, End},
    {ProConst::DATA_COLLECT_DOUBLE, End},          {ProConst::DATA_ACTIVE_USER, DatesOf<ActiveUsersDate>},
};

}  // namespace

void SetBackSavedDates(Context& context, const ClockSetBack& clock) {
  DataMgr& store = context.store;
  for (const SavedDates& dates : kSavedDates) {
    if (store.ContainsKey(dates.key) || store.ContainsKey(std::string(dates.key) + "Ticks")) {
      dates.setBack(store, dates.key, clock);
    }
  }
}

}  // namespace game
