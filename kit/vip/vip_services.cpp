#include "kit/vip/vip_services.h"

#include "account/identity/server_calls.h"
#include "account/identity/strategy_info_services.h"
#include "backend/records/teams.h"
#include "data/game_data.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/hooks.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/lives/life_services.h"

namespace game {
namespace {

constexpr double kEndNowSeconds = 180;

}  // namespace

void VipServices::Init() {
  FollowClock();
  if (record.vip) UploadEnd();  // The upload at the purchase may have failed.
  days = context.messages.AddMsgListener(ProConst::MESSAGE_DAY_CHANGED, [this] {
    const bool before = record.vip;
    FollowClock();
    if (record.vip != before) context.messages.SendMessage(ProConst::MESSAGE_PASSCHECK_UPDATE);
  });
  context.Get<StrategyInfoServices>().Add("PassCheck",
                                          [this](const auto&, const auto&, auto) { TeamSendWelfareMsg(); });
}

// If a wrong date has ended the period too early, it resumes.
void VipServices::FollowClock() {
  record = context.store.GetObjectData<VipServicesDate>(ProConst::DATA_VIP);
  if (!record.vip && !HasPassed(context.time, record.endDateTime)) {
    record.vip = true;
    SaveVipData();
  }
  if (record.vip) CountdownVip();
}

double VipServices::TimeVip() const { return SecondsUntil(context.time, record.endDateTime); }

engine::DateTime VipServices::EndForOthers() const {
  if (record.endDateTime.ticks == 0) return {};
  const double left = engine::SecondsBetween(context.time.GetDateTime(), record.endDateTime);
  return engine::AddSeconds<engine::DateTime>(context.time.GetUtcDateTime(), left + kServerZoneSeconds);
}

void VipServices::PurchaseVip(engine::LocalTime end) {
  auto together = context.store.Transaction();
  record = {.endDateTime = end, .vip = true, .welfare = true};
  UploadEnd();
  context.messages.SendMessage(ProConst::MESSAGE_PASSCHECK_UPDATE);
  if (const int missing = context.Get<LifeServices>().Missing(); missing > 0) {
    context.inventory.AddData(GameDataEnum::LIFE, missing, "VipServices", /*sendMessage=*/true);
  }
  SaveVipData();
  together.Commit();
  CountdownVip();
  TeamSendWelfareMsg();
}

void VipServices::EndVip() {
  record.vip = false;
  SaveVipData();
}

void VipServices::EndNow() {
  if (!record.vip) return;
  record.endDateTime = engine::AddSeconds(context.time.GetDateTime(), kEndNowSeconds);
  UploadEnd();
  SaveVipData();
}

void VipServices::CountdownVip() {
  endTimer.At(record.endDateTime, [this] { EndVip(); });
}

void VipServices::UploadEnd() { UploadUserField(context, "PassCheckVip", EndForOthers()); }

// A player without a team, or without a network, tries again each time the strategy is handed out.
void VipServices::TeamSendWelfareMsg() {
  if (!record.welfare || !record.vip || !sending.expired()) return;
  const auto token = std::make_shared<bool>();
  sending = token;
  context.hooks.sendVipGift([this, token](const auto& reply) {
    if (!Succeeded(reply)) {
      return context.scene.log.Warning("vip福利发送失败  下次重启再次发送 " +
                                       (reply ? engine::ToText(reply->code) : ""));
    }
    record.welfare = false;
    SaveVipData();
  });
}

void VipServices::SaveVipData() { context.store.SaveObjectData(ProConst::DATA_VIP, record); }

}  // namespace game
