#include "kit/lives/life_services.h"

#include <algorithm>
#include <cmath>

#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/vip/vip_services.h"

namespace game {
namespace {

constexpr const char* kReason = "LifeServices";

}  // namespace

void LifeServices::Init() {
  subscriptions.Add(ProConst::MESSAGE_PASSCHECK_UPDATE, this, &LifeServices::PassCheckUpdate);
  PassCheckUpdate();
  subscriptions.Add(ProConst::MESSAGE_UPDATE_DATA_LIFE, this, &LifeServices::OnLivesChanged);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_DATA_LIFE_UNLIMITRD, this, &LifeServices::UnlimitedLife);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &LifeServices::FollowClock);
  Life();
  UnlimitedLife();
}

void LifeServices::FollowClock() {
  context.time.ClearTimer(tagCount);
  Life();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_DATA_LIFE_UNLIMITRD);
}

int LifeServices::Missing() const { return std::max(0, m_MaxLife - context.inventory.GetLifeData().num); }

double LifeServices::UnlimitedSecondsLeft() const {
  return TimeMgr::GetSubSeconds(context.inventory.GetLifeData().UnlimitedTime, context.time.GetDateTime());
}

engine::Hold LifeServices::CountDownToNextLife(engine::Text& text) const {
  const double seconds = RefillOf(context.inventory.GetLifeData()).secondsToNext;
  return context.time.HoldTimer(context.time.SetCountdown(seconds, &text, CountdownEnum::UpperLimitMinute, nullptr));
}

LifeServices::Refill LifeServices::RefillOf(const LifeData& lives) const {
  const double period = std::max(1, context.tables.Tunable("RecoverLife").Consume);
  const double elapsed = TimeMgr::GetSubSeconds(context.time.GetDateTime(), lives.tiem);
  const double whole = std::floor(elapsed / period);
  return {period, whole, (whole + 1) * period - elapsed};
}

void LifeServices::Life() {
  const int missing = Missing();
  if (missing == 0) return;
  LifeData lives = context.inventory.GetLifeData();
  const Refill refill = RefillOf(lives);
  const int grown = static_cast<int>(std::min<double>(refill.wholePeriods, missing));
  if (grown > 0) {
    auto together = context.store.Transaction();
    lives.tiem = engine::AddSeconds(lives.tiem, refill.wholePeriods * refill.periodSeconds);
    context.store.SaveObjectData(ProConst::GAME_DATA_Life, lives);
    context.inventory.AddData(GameDataEnum::LIFE, grown, kReason, /*sendMessage=*/true);
    together.Commit();
  }
  // The timer may be set already, since the inventory's message may have called this function again.
  if (grown < missing && context.time.GetTimer(tagCount) == nullptr) {
    tagCount = context.time.SetTimeout(refill.secondsToNext, [this] { Life(); });
  }
}

void LifeServices::OnLivesChanged(int change) {
  LifeData lives = context.inventory.GetLifeData();
  if (change < 0 && lives.num + 1 == m_MaxLife) {
    lives.tiem = context.time.GetDateTime();
    context.store.SaveObjectData(ProConst::GAME_DATA_Life, lives);
  }
  Life();
}

void LifeServices::UnlimitedLife() {
  context.time.ClearTimer(UnlimitedTagCount);
  const double left = UnlimitedSecondsLeft();
  if (left <= 0) return;
  UnlimitedTagCount = context.time.SetTimeout(
      left, [this] { context.messages.SendMessage(ProConst::MESSAGE_UPDATE_DATA_LIFE_UNLIMITRD); });
}

void LifeServices::PassCheckUpdate() {
  const bool vip = context.Get<VipServices>().GetVip();
  m_MaxLife = vip ? kVipMaxLife : kMaxLife;
  // Adding 0 makes the inventory cut the count to the cap.
  if (!vip && context.inventory.GetLifeData().num > kMaxLife) {
    context.inventory.AddData(GameDataEnum::LIFE, 0, kReason, /*sendMessage=*/true);
  }
}

}  // namespace game
