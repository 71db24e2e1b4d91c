#include "features/pass/pass_check_services.h"

#include <algorithm>
#include <ranges>

#include "account/identity/strategy_info_services.h"
#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/gifts.h"
#include "data/level_worth.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/pass/names.h"
#include "features/pass/sheets.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/hooks.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/vip/vip_services.h"
#include "payment/store/in_app_purchase_services.h"

namespace game {
namespace {

using engine::ToText;
using enum PassCheckEnum;
using enum PassCheckServicesEnum;

constexpr double kEndTolerance = 600;  // seconds: a strategy's end varies, since each launch computes it anew
constexpr double kEndNowSeconds = 180;
constexpr int kCoinsPerBadge = PassStages::kCoinsPerStep / PassStages::kBankStep, kMaxPaidBadges = 5000;

template <class Row>
std::vector<PassCheck::Sheet1> StagesOf(const ExcelMgr& tables) {
  const std::span<const Row> rows = tables.GetList<Row>();
  return {rows.begin(), rows.end()};
}

}  // namespace

void PassCheckServices::Init() {
  subscriptions.Clear();
  strategy.reset();
  lastWin = {};
  context.Get<StrategyInfoServices>().Add(
      "PassCheck",
      [this](const auto&, const std::string& content, engine::LocalTime end) { StrategyInfoAction(content, end); });
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &PassCheckServices::MessageUpdateVictory);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, [this] {
    // Only the date: the state isn't saved when the season ends.
    record.endDateTime = context.store.GetObjectData<PassCheckServicesData>(ProConst::DATA_PASS_CHECK).endDateTime;
    const bool changed = FollowClock();
    if (IsOpen()) ArmEndTimer();
    if (changed) Announce();
  });

  record = context.store.GetObjectData<PassCheckServicesData>(ProConst::DATA_PASS_CHECK);
  FollowClock();
  if (State() != None && !record.PassCheckList) {
    record.PassCheckList = StagesOf<PassCheck2::Sheet1>(context.tables);
    Save();
  }
  if (IsOpen()) {
    UpdatePassCheckServicesData();
    ArmEndTimer();
  }
  ResizeClaims();
}

// Resumes a season that a wrong date has ended too early. Returns whether it did.
bool PassCheckServices::FollowClock() {
  if (IsOpen() || HasPassed(context.time, record.endDateTime)) return false;
  record.passCheckServicesEnum = ActivityStart;
  if (!record.PassCheckList) record.PassCheckList = StagesOf<PassCheck::Sheet1>(context.tables);
  Save();
  return true;
}

void PassCheckServices::StrategyInfoAction(const std::string& content, engine::LocalTime end) {
  context.scene.log.Guard("the season pass's strategy", [&] {
    strategy = engine::FromJson<PassCheckStrategyInfoData>(content);
    strategy->Time = end;
    context.scene.log.Info("通行证活动  " + content);
  });
}

// Stages that the player has not completed follow the sheet.
void PassCheckServices::UpdatePassCheckServicesData() {
  const int current = PassStages::GetStage(PassCheckSheet(), record.obtainBadge).stage;
  if (current == PassStages::kBank) return;
  const PassStages::List sheet = context.tables.GetList<PassCheck::Sheet1>();
  std::vector<PassCheck::Sheet1>& stages = *record.PassCheckList;
  stages.resize(std::max(stages.size(), sheet.size()));
  for (size_t index = current; index < sheet.size(); ++index) stages[index] = sheet[index];
}

void PassCheckServices::ResizeClaims() {
  for (std::vector<bool>* marks : {&record.claim, &record.claimVIP}) {
    marks->resize(std::max(marks->size(), PassCheckSheet().size()));
  }
}

PassStages::List PassCheckServices::PassCheckSheet() const {
  return record.PassCheckList ? PassStages::List(*record.PassCheckList) : PassStages::List();
}

bool PassCheckServices::MayBecomeVip() const {
  return IsOpen() && GetTime() > 0 && !context.Get<VipServices>().GetVip();
}

// The first stage needs no badge, so its gift alone is no reason to buy the pass.
bool PassCheckServices::OpensGifts() const {
  const int reached = PassStages::Reached(PassCheckSheet(), record.obtainBadge);
  return std::ranges::count(record.claimVIP | std::views::take(reached) | std::views::drop(1), false) > 0;
}

bool PassCheckServices::IsOnSale() const { return MayBecomeVip() && (OpensGifts() || context.hooks.hasNewLevels()); }

bool PassCheckServices::AllRewardsOpen() const {
  return context.Get<VipServices>().GetVip() && record.badge >= PassStages::AllBadgeNum(PassCheckSheet());
}

bool PassCheckServices::IsPopUp() const {
  if (State() != None) return State() == Tutorial;
  return strategy && record.endDateTime <= engine::AddSeconds(strategy->Time, kEndTolerance) &&
         SecondsUntil(context.time, strategy->Time) > 0 &&
         context.Get<AllLevelData>().CurrentMaxLevel() >= strategy->level;
}

void PassCheckServices::OpenPopUp() {
  if (State() != None || !strategy) return;
  BeginSeason(strategy->Time);
  Announce();
  ArmEndTimer();
  LevelReport(context).NewestLevel().Send(ProConst::PASSCHECK_OPEN);
}

void PassCheckServices::BeginSeason(engine::LocalTime end) {
  record = {.passCheckServicesEnum = record.first ? Tutorial : ActivityStart,
            .endDateTime = end,
            .first = record.first,
            .PassCheckList = StagesOf<PassCheck::Sheet1>(context.tables)};
  ResizeClaims();
  Save();
}

void PassCheckServices::ArmEndTimer() {
  endTimer.At(record.endDateTime, [this] {
    if (State() != ActivityStart) return;
    record.passCheckServicesEnum = ActivityEnd;
    Announce();
  });
}

void PassCheckServices::TutorialEnd() {
  if (State() != Tutorial) return;
  record.passCheckServicesEnum = GetTime() > 0 ? ActivityStart : ActivityEnd;
  record.first = false;
  Save();
  Announce();
}

void PassCheckServices::MessageUpdateVictory(const EliminateData& win) {
  if (State() != ActivityStart) return;
  lastWin = {};
  if (!win.ClearanceNewLevel) return;

  const LevelWorth worth = WorthOf(context, win.Type);
  const bool earns = win.Type >= LevelBtnEnum::Normal && win.Type <= LevelBtnEnum::SuperHard;
  const int room = PassStages::AllBadgeNum(PassCheckSheet()) - record.obtainBadge;
  lastWin = {std::min(earns ? worth.Total() : 0, room), worth.doubled};
  record.obtainBadge += lastWin.num;

  const int reached = PassStages::Reached(PassCheckSheet(), record.badge);
  if (reached != record.stage) TrackStage(ToText(win.Level), reached);
  Save();
}

// Reports the stage of the last visit. The first detail is the stretch's index with a 1 appended, as it has always
// been.
void PassCheckServices::ReportFilled(const PassCheckProgressBar& segment, bool intoBank) {
  TrackStage(ToText(segment.index) + "1",
             intoBank ? PassStages::GetCoinObtainStage(PassCheckSheet(), record.badge) : GetObtainStage());
}

void PassCheckServices::TrackStage(std::string where, int stage) {
  record.stage = stage;
  LevelReport(context).Add(where, stage, record.vip).Send(ProConst::PASSCHECK_LEVEL_REACH);
}

void PassCheckServices::RecordBadge() {
  record.badge = record.obtainBadge;
  Save();
}

int PassCheckServices::GiftOf(int index, PassCheckEnum track) const {
  if (index < 0 || index >= std::ssize(PassCheckSheet())) return 0;
  const std::vector<int>& gifts = PassCheckSheet()[index].reward;
  const auto side = static_cast<size_t>(track);
  return side < gifts.size() ? gifts[side] : 0;
}

bool PassCheckServices::IsClaimed(int index, PassCheckEnum track) const {
  const std::vector<bool>& marks = track == L ? record.claim : record.claimVIP;
  return index >= 0 && index < std::ssize(marks) && marks[index];
}

bool PassCheckServices::IsClaimable(int index, PassCheckEnum track) const {
  const bool offered = track == L || (index > 0 && context.Get<VipServices>().GetVip());
  return offered && index >= 0 && index < PassStages::Reached(PassCheckSheet(), record.badge) &&
         !IsClaimed(index, track);
}

std::optional<GiftContent> PassCheckServices::Receive(int index, PassCheckEnum track) {
  if (!IsClaimable(index, track)) return std::nullopt;
  return Claim(context, GiftOf(index, track), {.reason = "PassCheckBox", .announce = true}, [&] {
    (track == L ? record.claim : record.claimVIP)[index] = true;
    Save();
  });
}

int PassCheckServices::CountWaiting(int stages) const {
  int waiting = 0;
  for (int index = 0; index < stages; ++index) {
    waiting += !IsClaimed(index, L);
    waiting += index > 0 && record.vip && !IsClaimed(index, R);
  }
  return waiting;
}

void PassCheckServices::BuyVip(std::function<void()> then) {
  const GiftData* product = context.Get<GiftConfigureData>().GetShopExcelData(kProduct);
  if (product == nullptr) return context.scene.log.Error("the season pass has no product");
  context.Get<InAppPurchaseServices>().BuyProduct(product->CommodityID, [this, then = std::move(then)](auto&&...) {
    // The season may have ended while the store was busy.
    if (!TakesLateOrder()) return context.Get<GiftConfigureData>().ReceiveGift(kProduct, "OOPA", /*sendMessage=*/true);
    PurchaseVip();
    if (then) then();
  });
}

void PassCheckServices::PurchaseVip() {
  auto together = context.store.Transaction();
  record.vip = true;
  Save();
  context.Get<VipServices>().PurchaseVip(record.endDateTime);
  together.Commit();
  const int reached = PassStages::Reached(PassCheckSheet(), record.badge);
  LevelReport(context).NewestLevel().Add(reached).Send(ProConst::PASSCHECK_PAY);
  Announce();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
}

void PassCheckServices::GrantVipSeason(engine::LocalTime end) {
  if (State() == None) BeginSeason(end);
  record.passCheckServicesEnum = ActivityStart;
  record.first = false;
  record.endDateTime = end;
  ArmEndTimer();
  PurchaseVip();
}

GiftContent PassCheckServices::EndAllReward() {
  if (!IsEnd()) return {};
  record.badge = std::max(record.badge, record.obtainBadge);
  GiftContent paid =
      Claim(context, Unclaimed(), {.reason = "PassCheckEndUIForm", .onEachPhone = true}, [this] { SetEnd(); });
  Announce();
  return paid;
}

GiftContent PassCheckServices::Unclaimed() const {
  std::vector<int> giftIds;
  for (int index = 0; index < PassStages::Reached(PassCheckSheet(), record.badge); ++index) {
    if (!IsClaimed(index, L)) giftIds.push_back(GiftOf(index, L));
    if (record.vip && !IsClaimed(index, R)) giftIds.push_back(GiftOf(index, R));
  }
  GiftContent items = MergeGifts(context, giftIds);

  const int banked = std::min(PassStages::Beyond(PassCheckSheet(), record.badge), kMaxPaidBadges);
  if (record.vip && banked > 0) MergeInto(items, CoinsAsGift(context, kCoinsPerBadge * banked));
  return items;
}

// Marks what the settlement has paid, since the season resumes if only a wrong date has ended it.
void PassCheckServices::SetEnd() {
  const int reached = PassStages::Reached(PassCheckSheet(), record.badge);
  std::fill_n(record.claim.begin(), reached, true);
  if (record.vip) {
    std::fill_n(record.claimVIP.begin(), reached, true);
    record.badge = record.obtainBadge = record.badge - PassStages::Beyond(PassCheckSheet(), record.badge);
  }
  record.PassCheckList.reset();
  record.passCheckServicesEnum = None;
  Save();
}

void PassCheckServices::SetItemCollect(int num) {
  record.obtainBadge += num;
  Save();
}

void PassCheckServices::EndNow() {
  if (!IsOpen()) return;
  record.endDateTime = engine::AddSeconds(context.time.GetDateTime(), kEndNowSeconds);
  Save();
}

void PassCheckServices::Save() { context.store.SaveObjectData(ProConst::DATA_PASS_CHECK, record); }

void PassCheckServices::Announce() { context.messages.SendMessage(ProConst::MESSAGE_PASSCHECK_UPDATE); }

}  // namespace game
