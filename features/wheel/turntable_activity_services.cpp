#include "features/wheel/turntable_activity_services.h"

#include <array>

#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/start_level.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/wheel/names.h"
#include "features/wheel/sheets.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/rewards/reward_chest_ui_form2.h"
#include "kit/rewards/reward_ui_form2.h"

namespace game {
namespace {

constexpr const char *kSegmentRow = "TurntableReward{0}", *kChestRow = "BoxReward{0}";
constexpr ClaimTerms kTerms{"TurntableActivityServices"};
constexpr int kFirstSegmentEver = 5;
constexpr int kDayBegins = 6;  // o'clock
constexpr double kCooldownSeconds = 120;

}  // namespace

void TurntableActivityServices::Init() {
  days = context.messages.AddMsgListener(ProConst::MESSAGE_DAY_CHANGED, [this] {
    UpdateDateTime();
    context.messages.SendMessage(ProConst::TURNTABLE_ACTIVITY_UPDATE);
  });
  UpdateDateTime();
}

void TurntableActivityServices::UpdateDateTime() {
  data = context.store.GetObjectData<TurntableActivityData>(ProConst::TURNTABLE_ACTIVITY);
  const engine::LocalTime today = context.time.Today(kDayBegins);
  if (data.updateDateTime < today) ResetActivity(today);
  if (CooldownLeft() > 0) cooldown.At(data.ADTime, [this] { AnnounceCounts(); });
}

// A chest that was earned and not handed out is still owed.
void TurntableActivityServices::ResetActivity(engine::LocalTime dataTime) {
  const int owed = data.BoxNum >= kSpinsForChest ? kSpinsForChest : 0;
  data = {.updateDateTime = dataTime, .BoxNum = owed, .popUp = data.popUp, .first = data.first};
  Save();
}

double TurntableActivityServices::GetNextFreeSpin() const {
  return SecondsUntil(context.time, context.time.NextDay(kDayBegins));
}

bool TurntableActivityServices::IsUnlocked() const { return HasReached(context, "TurntableActivityStart"); }

void TurntableActivityServices::PopUp() {
  context.scene.log.Info("PopUp    =   1");
  data.popUp = 1;
  Save();
}

const Turntable::Sheet1* TurntableActivityServices::Row(const char* pattern, int number) const {
  const std::string id = engine::Format(pattern, number);
  const auto* row = context.tables.Get<Turntable::Sheet1>(id);
  if (row == nullptr) context.scene.log.Error("the wheel's table lacks the row " + id);
  return row;
}

std::optional<int> TurntableActivityServices::GiftOf(int segment) const {
  const Turntable::Sheet1* row = Row(kSegmentRow, segment);
  return row ? std::optional(row->Reward) : std::nullopt;
}

std::optional<int> TurntableActivityServices::NextChest() const {
  const Turntable::Sheet1* row = Row(kChestRow, data.BoxReward + 1);
  return row ? std::optional(row->Reward) : std::nullopt;
}

bool TurntableActivityServices::HasAllSegments() const {
  for (int segment = 1; segment <= kSegments; ++segment) {
    if (!GiftOf(segment)) return false;
  }
  return true;
}

std::optional<int> TurntableActivityServices::Spin(bool ad) {
  if ((ad ? data.ADNum >= kVideosADay : data.FreeNum > 0) || !HasAllSegments()) return std::nullopt;
  const int segment = GetRandomID();
  Claim(context, *GiftOf(segment), kTerms, [&] {
    ++(ad ? data.ADNum : data.FreeNum);
    ++data.BoxNum;
    data.first = false;
    if (ad) return StartCooldown();
    Save();
    AnnounceCounts();
  });
  return segment;
}

int TurntableActivityServices::GetRandomID() {
  if (data.first) return kFirstSegmentEver;
  std::array<int, kSegments> weights{};
  for (int segment = 1; int& weight : weights) weight = Row(kSegmentRow, segment++)->Consume;
  return draw.Among(weights);
}

void TurntableActivityServices::StartCooldown() {
  SetADTime(engine::AddSeconds(context.time.GetDateTime(), kCooldownSeconds));
}

void TurntableActivityServices::SetADTime(engine::LocalTime dateTime) {
  data.ADTime = dateTime;
  Save();
  AnnounceCounts();
  cooldown.At(dateTime, [this] { AnnounceCounts(); });
}

void TurntableActivityServices::AnnounceCounts() const {
  context.messages.SendMessage(ProConst::TURNTABLE_ACTIVITY_FREENUM, data.FreeNum);
}

RewardUIForm2* TurntableActivityServices::ReceiveAnimation(int rewardId, std::function<void()> action) {
  auto* form = context.ui.ShowUIForms<RewardUIForm2>();
  const auto afterwards = [this, action = std::move(action)] { StartBox(action); };
  if (form) form->Init(GiftOf(rewardId).value_or(0), afterwards, ProConst::AD_PAGE_SPINDOUBLE);
  return form;
}

void TurntableActivityServices::StartBox(std::function<void()> action) {
  const std::optional<int> chest = data.BoxNum >= kSpinsForChest ? NextChest() : std::nullopt;
  if (!chest) {
    if (action) action();
    return;
  }
  Claim(context, *chest, kTerms, [this] {
    // The chest is from an earlier day if today's spins aren't enough for one.
    const bool ofToday = data.FreeNum + data.ADNum >= kSpinsForChest;
    data.BoxNum -= kSpinsForChest;
    if (ofToday) ++data.BoxReward;
    Save();
  });
  if (auto* form = context.ui.ShowUIForms<RewardChestUIForm2>()) form->Giftbox(*chest, "violet", std::move(action));
}

void TurntableActivityServices::Save() { context.store.SaveObjectData(ProConst::TURNTABLE_ACTIVITY, data); }

}  // namespace game
