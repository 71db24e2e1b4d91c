#include "features/calendar/daily_bonus_services.h"

#include <algorithm>
#include <utility>

#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/start_level.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "features/calendar/names.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr int kWheels = 4;

std::optional<int> NextSlot(const DailyBonusData& week) {
  const auto slot = std::ranges::find(week.receive, false);
  if (slot == week.receive.end()) return std::nullopt;
  return static_cast<int>(slot - week.receive.begin());
}

}  // namespace

void DailyBonusServices::Init() {
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, [this] { DailyBonusNum = true; });
  subscriptions.Add(ProConst::AD_LOAD_SUCCEEDED, [this] { videoCame = true; });
}

bool DailyBonusServices::IsOpen() const {
  const engine::LocalTime now = context.time.GetDateTime();
  return HasReached(context, "DailyBonusLevel") && WeekOf(now).SignInTime < context.time.Today() && ClaimedSameSay() &&
         (context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_LOGINDOUBLE) || DailyBonusNum);
}

bool DailyBonusServices::IsOpenWithNewVideo() {
  return !context.time.AwaitsServer() && std::exchange(videoCame, false) && IsOpen();
}

bool DailyBonusServices::ClaimedSameSay() const { return NextSlot(WeekOf(context.time.GetDateTime())).has_value(); }

DailyBonusData DailyBonusServices::WeekOf(engine::LocalTime now) const {
  DailyBonusData week = context.store.GetObjectData<DailyBonusData>(ProConst::DAILY_BOUNS);
  const bool known = week.Wheel >= 1 && week.Wheel <= kWheels;
  if (known && TimeMgr::InSameWeek(week.SignInTime, now)) return week;
  return {.SignInTime = week.SignInTime, .Wheel = known ? week.Wheel % kWheels + 1 : 1};
}

int DailyBonusServices::GiftOf(const DailyBonusData& week, int slot) const {
  return context.tables.Tunable(engine::Format("DailyBonus{0}Wheel{1}Day", week.Wheel, slot + 1)).Reward;
}

std::optional<int> DailyBonusServices::ReceiveRaward(engine::LocalTime now) {
  DailyBonusData week = WeekOf(now);
  const std::optional<int> slot = NextSlot(week);
  if (!slot || week.SignInTime >= context.time.Today()) return std::nullopt;
  Claim(context, GiftOf(week, *slot), {.reason = "DailyBonusUIForm", .onEachPhone = true}, [&] {
    week.receive[*slot] = true;
    week.SignInTime = now;
    context.store.SaveObjectData(ProConst::DAILY_BOUNS, week);
  });
  return slot;
}

bool DailyBonusServices::IsFirstOnIos() const {
  return context.scene.devices.platform.kind == engine::PlatformKind::IOS &&
         context.store.GetObjectData(ProConst::DAILY_BOUNS_FIRST, /*defaultValue=*/true);
}

void DailyBonusServices::MarkFirstShown() { context.store.SaveObjectData(ProConst::DAILY_BOUNS_FIRST, false); }

}  // namespace game
