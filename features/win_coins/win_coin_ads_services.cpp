#include "features/win_coins/win_coin_ads_services.h"

#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/start_level.h"
#include "features/win_coins/names.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

constexpr const char* kRewardRow = "WinCoinADSReward{0}";

}  // namespace

void WinCoinADSServices::Init() {
  days = context.messages.AddMsgListener(ProConst::MESSAGE_DAY_CHANGED, [this] { Read(); });
  Read();
}

void WinCoinADSServices::Read() {
  data = context.store.GetObjectData<WinCoinADSData>(ProConst::MYSTERY_WIN_COIN_ADS_DATA);
  if (data.dateTime >= context.time.Today()) return;
  data = {.dateTime = context.time.GetDateTime()};
  Save();
}

bool WinCoinADSServices::IsShow() const {
  return HasReached(context, "WinCoinADSStart") && data.num < context.tables.Tunable("WinCoinADSDayLimit").Consume;
}

int WinCoinADSServices::RewardsID() {
  return context.tables.Tunable(engine::Format(kRewardRow, draw.AmongThree(kRewardRow))).Reward;
}

void WinCoinADSServices::EarnRewards(int reward, std::function<void()> action) {
  const GiftContent items = Claim(context, reward, {"WinCoinADSServices"}, [this] { AddNum(); });
  ShowClaimed(context, items, std::move(action));
}

void WinCoinADSServices::AddNum() {
  ++data.num;
  Save();
}

void WinCoinADSServices::Save() { context.store.SaveObjectData(ProConst::MYSTERY_WIN_COIN_ADS_DATA, data); }

}  // namespace game
