#include "features/free_rewards/free_advertising_services.h"

#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/start_level.h"
#include "features/free_rewards/names.h"
#include "frame/constants/topics.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {

void FreeAdvertisingServices::Init() {
  days = context.messages.AddMsgListener(ProConst::MESSAGE_DAY_CHANGED, [this] { Read(); });
  Read();
}

void FreeAdvertisingServices::Read() {
  data = context.store.GetObjectData<FreeAdvertisingData>(ProConst::FREE_ADVERTISING_SERVICES_DATE);
  TurnOn();
}

bool FreeAdvertisingServices::IsTurnOn() {
  return data.freeAdvertisingEnum == FreeAdvertisingEnum::Normal && HasReached(context, "FreeAdvertisingStart");
}

void FreeAdvertisingServices::Open() {
  data.freeAdvertisingEnum = FreeAdvertisingEnum::Start;
  Save();
}

void FreeAdvertisingServices::TurnOn() {
  if (data.freeAdvertisingEnum == FreeAdvertisingEnum::Normal) return;
  if (data.StratDateTime < context.time.Today()) {
    data.RewardNum = 0;
    data.StratDateTime = context.time.GetDateTime();
    Save();
  }
  context.messages.SendMessage(ProConst::FREE_ADVERTISONG_ENTRANCE);
}

engine::LocalTime FreeAdvertisingServices::EndOfDay() const { return context.time.NextDay(); }

int FreeAdvertisingServices::GiftOf(int number) const {
  return context.tables.Tunable(engine::Format("FreeAdvertisingStartReward{0}", number)).Reward;
}

int FreeAdvertisingServices::FinalBox() const {
  return context.tables.Tunable("FreeAdvertisingStartRewardGift").Reward;
}

std::optional<FreeAdvertisingServices::Reward> FreeAdvertisingServices::EarnReward(const FreeAdvertisingData& seen,
                                                                                   bool announce) {
  const bool sameDay = seen.StratDateTime >= context.time.Today();
  const int taken = sameDay ? data.RewardNum : seen.RewardNum;
  if (taken >= kRewardsADay) return std::nullopt;

  const ClaimTerms terms{"FreeAdvertisingUIForm", announce};
  Reward reward{.number = taken + 1};
  reward.items = Claim(context, GiftOf(reward.number), terms, [&] {
    if (reward.number == kRewardsADay) context.Get<GiftConfigureData>().ReceiveGift(FinalBox(), terms.reason, announce);
    if (sameDay) AddRewardNum();
  });
  return reward;
}

void FreeAdvertisingServices::AddRewardNum() {
  ++data.RewardNum;
  Save();
  context.messages.SendMessage(ProConst::FREE_ADVERTISONG_ENTRANCE);
}

void FreeAdvertisingServices::Save() { context.store.SaveObjectData(ProConst::FREE_ADVERTISING_SERVICES_DATE, data); }

}  // namespace game
