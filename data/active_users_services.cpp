#include "data/active_users_services.h"

#include <algorithm>

#include "data/all_level_data.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

// Returns `points` for a count of `full` or more, and a proportional share of them for less.
float Share(int count, int full, float points) {
  return static_cast<float>(std::min(count, full)) / static_cast<float>(full) * points;
}

ActiveUsersEnum LabelOf(float weight) {
  if (weight >= 240) return ActiveUsersEnum::user_activeLevel_1;
  if (weight >= 110) return ActiveUsersEnum::user_activeLevel_2;
  if (weight >= 40) return ActiveUsersEnum::user_activeLevel_3;
  return ActiveUsersEnum::user_activeLevel_4;
}

}  // namespace

std::span<const std::string_view> EnumNames(ActiveUsersEnum) {
  static constexpr std::string_view kNames[] = {"user_activeLevel_1", "user_activeLevel_2", "user_activeLevel_3",
                                                "user_activeLevel_4"};
  return kNames;
}

ActiveUsersServices::ActiveUsersServices(Context& context) : context(context), subscriptions(context.messages) {}

void ActiveUsersServices::Init() {
  subscriptions.Clear();
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, [this] { Victory(); });
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, [this] { Read(); });
  Read();
}

void ActiveUsersServices::Read() {
  ActiveUsersDate& record = m_activeUsersDate;
  record = context.store.GetObjectData<ActiveUsersDate>(ProConst::DATA_ACTIVE_USER);
  const engine::UtcTime now = context.time.GetUtcDateTime();
  if (record.firstTime.ticks == 0) {
    record.firstTime = now;
    Save();
  }
  if (TimeMgr::IsNextDay(now, record.ActiveTime)) BeginDay();
  context.scene.log.Info(engine::Format("Active on {0} days, last {1}, as {2} with {3} recent wins, since {4}",
                                        record.ActiveDay, record.ActiveTime.ToIso(),
                                        engine::EnumName(record.activeUsersEnum), record.enterLevel.size(),
                                        record.firstTime.ToIso()));
}

void ActiveUsersServices::BeginDay() {
  auto together = context.store.Transaction();
  m_activeUsersDate.ActiveTime = context.time.GetUtcDateTime();
  ++m_activeUsersDate.ActiveDay;
  EnterGame();
  UserLabel(Weight());
  together.Commit();
}

void ActiveUsersServices::EnterGame() {
  std::erase_if(m_activeUsersDate.enterLevel, [limit = ThreeDaysAgo()](engine::UtcTime win) { return win <= limit; });
  Save();
}

void ActiveUsersServices::Victory() {
  m_activeUsersDate.enterLevel.push_back(context.time.GetUtcDateTime());
  Save();
}

float ActiveUsersServices::Weight() const {
  return Share(static_cast<int>(m_activeUsersDate.enterLevel.size()), 100, 500) +
         Share(context.Get<AllLevelData>().CurrentMaxLevel(), 1350, 50);
}

void ActiveUsersServices::UserLabel(float weight) {
  m_activeUsersDate.activeUsersEnum = LabelOf(weight);
  Save();
}

bool ActiveUsersServices::Full72Hours() const { return m_activeUsersDate.firstTime <= ThreeDaysAgo(); }

void ActiveUsersServices::StrategyTime(engine::UtcTime time) {
  m_activeUsersDate.strategyTime = time;
  Save();
}

bool ActiveUsersServices::IsNextDay() const {
  return TimeMgr::IsNextDay(context.time.GetUtcDateTime(), m_activeUsersDate.strategyTime);
}

engine::UtcTime ActiveUsersServices::ThreeDaysAgo() const { return engine::AddDays(context.time.GetUtcDateTime(), -3); }

void ActiveUsersServices::Save() { context.store.SaveObjectData(ProConst::DATA_ACTIVE_USER, m_activeUsersDate); }

}  // namespace game
