#include "app/saved_dates.h"

#include "data/active_users_services.h"
#include "data/game_data.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/calendar/names.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/names.h"
#include "features/free_rewards/free_advertising_services.h"
#include "features/free_rewards/names.h"
#include "features/gift_bag/names.h"
#include "features/gift_bag/special_gift_bag_data.h"
#include "features/mystery_box/mystery_box_services.h"
#include "features/mystery_box/names.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_services_data.h"
#include "features/starter/beginner_pack_services.h"
#include "features/starter/names.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "features/treasure/endless_treasure_services.h"
#include "features/treasure/names.h"
#include "features/wheel/names.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/win_coins/names.h"
#include "features/win_coins/win_coin_ads_services.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"
#include "frame/time/clock_set_back.h"
#include "kit/vip/vip_services.h"
#include "levelflow/continues/level_resurrecl_services.h"
#include "levelflow/strategy/level_strategy_data.h"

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

template <void (ClockSetBack::*move)(engine::LocalTime&) const>
void Date(DataMgr& store, const char* key, const ClockSetBack& clock) {
  const auto saved = store.GetObjectData<engine::LocalTime>(key);
  engine::LocalTime date = saved;
  (clock.*move)(date);
  if (date != saved) store.SaveObjectData(key, date);
}
constexpr auto Start = Date<&ClockSetBack::Start>, End = Date<&ClockSetBack::End>;

// A date whose ticks are saved as a plain number.
void StartTicks(DataMgr& store, const char* key, const ClockSetBack& clock) {
  const engine::LocalTime saved{{store.GetObjectData<int64_t>(key)}};
  engine::LocalTime date = saved;
  clock.Start(date);
  if (date != saved) store.SaveObjectData(key, date.ticks);
}

// What follows the clock when it turns out to have been ahead or in another zone: records that name their dates in
// `SetBack`, and dates that stand alone.
constexpr SavedDates kSavedDates[] = {
    // What comes back each day
    {ProConst::TURNTABLE_ACTIVITY, DatesOf<TurntableActivityData>},
    {ProConst::FREE_ADVERTISING_SERVICES_DATE, DatesOf<FreeAdvertisingData>},
    {ProConst::MYSTERY_BOX_SERVICES_DATA, DatesOf<MysteryBoxServicesData>},
    {ProConst::MYSTERY_WIN_COIN_ADS_DATA, DatesOf<WinCoinADSData>},
    {ProConst::DAILY_BOUNS, DatesOf<DailyBonusData>},
    {ProConst::DATA_Level_Resurrecl, DatesOf<LevelResurreclData>},
    {ProConst::LIFE_RECOVER_AD, End},
    // Lives and levels
    {ProConst::GAME_DATA_Life, DatesOf<LifeData>},
    {ProConst::DATA_LEVEL_FRONT_UNLIMITED_1, End},
    {ProConst::DATA_LEVEL_FRONT_UNLIMITED_2, End},
    {ProConst::DATA_LEVEL_FRONT_UNLIMITED_3, End},
    {ProConst::LEVEL_STRATEGY_CONDITION, DatesOf<LevelStrategyCondition>},
    // Teams and events
    {ProConst::DATA_TEAM, DatesOf<TeamServicesData>},
    {ProConst::DATA_COLLECT_DOUBLE, End},
    {ProConst::DATA_COLLECT_ACTIVITY, DatesOf<CollectActivityDate>},
    {ProConst::DATA_PASS_CHECK, DatesOf<PassCheckServicesData>},
    {ProConst::DATA_VIP, DatesOf<VipServicesDate>},
    // Offers
    {ProConst::BEGINNER_PACK_SERVICES_DATE, DatesOf<BeginnerPackDate>},
    {ProConst::MYSTERY_ENDLESS_TREASURE_SERVICES_DATA, DatesOf<EndlessTreasureItemData>},
    {ProConst::DATA_SPECIAL_GIFT_BAG, DatesOf<SpecialGiftBagData>},
    // What is known of the player
    {ProConst::DATA_ACTIVE_USER, DatesOf<ActiveUsersDate>},
    {ProConst::DATA_PAY_DATETIME, Start},
    {ProConst::DATA_APP_FIRST_LAUNCH_DATE, StartTicks},
    {ProConst::DATA_APP_LAST_LAUNCH_DATE, StartTicks},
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
