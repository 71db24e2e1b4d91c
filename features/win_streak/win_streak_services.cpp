#include "features/win_streak/win_streak_services.h"

#include <algorithm>

#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/win_streak/names.h"
#include "features/win_streak/sheets.h"
#include "frame/constants/topics.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using engine::ToText;
using WinStreakConfig::Reward;

constexpr const char* kWeeksKey = "WinStreak-Weeks";
constexpr size_t kRememberedWeeks = 60;
constexpr const char* kDataKey = "WinStreak-WinStreakData";
constexpr const char* kEnterGameKey = "WinStreak_EnterGameFlag";
constexpr int kMaxPathLength = 1000;  // The rows may come from an imported save.

template <class Row>
std::vector<Row> CopyOf(const ExcelMgr& tables) {
  const std::span<const Row> rows = tables.GetList<Row>();
  return {rows.begin(), rows.end()};
}

}  // namespace

const WinStreakRewardInfo* WinStreakActivityInfo::RewardAt(int level) const {
  const auto found = std::ranges::find(RewardList, level, &WinStreakRewardInfo::Level);
  return found == RewardList.end() ? nullptr : &*found;
}

void WinStreakServices::Init() {
  days = context.messages.AddMsgListener(ProConst::MESSAGE_DAY_CHANGED, [this] { FollowClock(); });
  record = context.store.GetObjectData<WinStreakData>(kDataKey);
  oldLevel = CurLevel();
  LoadConfigs();
  if (record.isJoin && IsExpired()) return CloseActivity();
  if (context.store.GetObjectData(kEnterGameKey, 0) == 1) Settle("lv_fail", 0, /*counts=*/true);
  FollowClock();
}

// Resumes a streak that a wrong date ended too early. Closes one that was joined too early and hands out its gifts, so
// that this week's can be joined.
void WinStreakServices::FollowClock() {
  if (record.isJoin && BeganTooEarly(context.time, record.StartDateTime)) return CloseActivity();
  ArmEndTimer();
  const Current current = FindCurWinStreakActivityInfo(context.time.GetDateTime());
  if (!current.activity || record.isJoin || record.EndDateTime != current.window.end) return;
  Enter(current.window);
  oldLevel = CurLevel();
  LoadConfigs();
  context.messages.SendMessage(ProConst::MESSAGE_ON_JOIN_WINSTREAK_ACTIVITY);
}

WinStreakServices::Weeks WinStreakServices::SavedWeeks() const { return context.store.GetObjectData<Weeks>(kWeeksKey); }

// Joins this week's streak. Its gifts come only once, whatever date the device has shown meanwhile.
void WinStreakServices::Enter(const EventWindow<engine::LocalTime>& week) {
  record.isJoin = true;
  record.StartDateTime = week.start;
  record.EndDateTime = week.end;
  const Weeks weeks = SavedWeeks();
  const std::vector<int>* received = weeks.Find(week.end.ticks);
  record.ReceivedList = received && !received->empty() ? std::optional(*received) : std::nullopt;
  Save();
  ArmEndTimer();
}

void WinStreakServices::LoadConfigs() {
  const bool copied = record.isJoin && record.CommonList && record.RewardList;
  const std::vector<Reward> rewards = copied ? *record.RewardList : CopyOf<Reward>(context.tables);
  activities.clear();
  for (const auto& row : copied ? *record.CommonList : CopyOf<WinStreakConfig::Common>(context.tables)) {
    if (row.Enable == 0) continue;
    WinStreakActivityInfo& activity = activities[row.ID];
    activity = {row.ID, row.StartTime, row.EndTime, row.OpenLevel, std::clamp(row.LevelCount, 1, kMaxPathLength), {}};
    for (const Reward& reward : rewards) {
      if (reward.CommonId == row.ID) activity.RewardList.push_back({reward.Level, reward.RewardId, reward.BoxSkin});
    }
  }
}

WinStreakServices::Current WinStreakServices::FindCurWinStreakActivityInfo(engine::LocalTime now) const {
  for (const auto& [id, activity] : activities) {
    if (const auto window = WeeklyWindow(activity.StartSeconds, activity.EndTimeSeconds, now, WindowEnd::Included)) {
      return {&activity, *window};
    }
  }
  return {};
}

const WinStreakActivityInfo* WinStreakServices::GetCurWinStreakActivityInfo() const {
  if (!record.isJoin) return FindCurWinStreakActivityInfo(context.time.GetDateTime()).activity;
  const engine::LocalTime monday = TimeMgr::FirstDayWeek(record.StartDateTime);
  for (const auto& [id, activity] : activities) {
    if (engine::AddSeconds(monday, activity.StartSeconds) == record.StartDateTime &&
        engine::AddSeconds(monday, activity.EndTimeSeconds) == record.EndDateTime) {
      return &activity;
    }
  }
  return FindCurWinStreakActivityInfo(context.time.GetDateTime()).activity;
}

bool WinStreakServices::IsOpening() const {
  const WinStreakActivityInfo* activity = GetCurWinStreakActivityInfo();
  return activity && context.Get<AllLevelData>().CurrentMaxLevel() >= activity->OpenLevel;
}

bool WinStreakServices::IsExpired() const { return HasPassed(context.time, record.EndDateTime); }

bool WinStreakServices::IsAllRewardReceived() const {
  const WinStreakActivityInfo* activity = GetCurWinStreakActivityInfo();
  return record.ReceivedList && activity && std::ranges::all_of(activity->RewardList, [this](const auto& reward) {
           return IsReceivedReward(reward.Level);
         });
}

double WinStreakServices::GetLeftTime() const { return IsJoin() ? SecondsUntil(context.time, record.EndDateTime) : 0; }

void WinStreakServices::JoinActivity() {
  if (IsJoin() || !IsOpening()) return;
  const Current current = FindCurWinStreakActivityInfo(context.time.GetDateTime());
  record = {.RewardList = CopyOf<Reward>(context.tables),
            .CommonList = CopyOf<WinStreakConfig::Common>(context.tables)};
  Enter(current.window);
  LoadConfigs();
  Track("join_win_streak");
  context.messages.SendMessage(ProConst::MESSAGE_ON_JOIN_WINSTREAK_ACTIVITY);
}

// The streak stays in the record until the next is joined, since a wrong date may have ended it.
void WinStreakServices::CloseActivity() {
  Track("end_win_streak", {"activity_end", ToText(CurLevel())});
  auto together = context.store.Transaction();
  for (const WinStreakRewardInfo& reward : GetCanRewardInfos()) ReceiveReward(reward.Level, /*byItself=*/true);
  // A false date doesn't save the streak from a level that was left.
  if (context.store.GetObjectData(kEnterGameKey, 0) == 1) record.WinStreakCount = 0;
  record.isJoin = false;
  Save();
  SetEnterGameFlag(false);
  together.Commit();
  oldLevel = 0;
  endTimer.Stop();
  LoadConfigs();
  context.messages.SendMessage(ProConst::MESSAGE_ON_CLOSE_WINSTREAK_ACTIVITY);
}

void WinStreakServices::ArmEndTimer() {
  if (!record.isJoin) return endTimer.Stop();
  endTimer.At(record.EndDateTime, [this] { CloseActivity(); });
}

// A level that reports no result leaves the flag for the next start to find.
void WinStreakServices::OnEnterGame(bool isNewLevel) {
  if (isNewLevel && IsRunning()) SetEnterGameFlag(true);
}

void WinStreakServices::OnGameWin(bool isNewLevel) { Settle("lv_success", CurLevel() + 1, isNewLevel && IsRunning()); }

void WinStreakServices::OnGameLose(bool isNewLevel) { Settle("lv_fail", 0, isNewLevel && IsRunning()); }

void WinStreakServices::Settle(const char* changeType, int count, bool counts) {
  auto together = context.store.Transaction();
  SetEnterGameFlag(false);
  if (counts) {
    Track("end_win_streak", {changeType, ToText(CurLevel())});
    SetWinStreakCount(count);
  }
  together.Commit();
}

void WinStreakServices::SetWinStreakCount(int count) {
  oldLevel = std::exchange(record.WinStreakCount, count);
  record.HighestStreak = std::max(record.HighestStreak, count);
  ++record.PlayLevelCount;
  Save();
  if (count != oldLevel) context.messages.SendMessage(ProConst::MESSAGE_ON_WINSTREAK_COUNT_CHANGED);
}

std::vector<WinStreakRewardInfo> WinStreakServices::GetCanRewardInfos() const {
  std::vector<WinStreakRewardInfo> due;
  if (const WinStreakActivityInfo* activity = GetCurWinStreakActivityInfo()) {
    std::ranges::copy_if(activity->RewardList, std::back_inserter(due), [this](const WinStreakRewardInfo& reward) {
      return reward.Level <= std::max(CurLevel(), record.HighestStreak) && !IsReceivedReward(reward.Level);
    });
  }
  return due;
}

bool WinStreakServices::IsReceivedReward(int level) const {
  return record.ReceivedList && std::ranges::count(*record.ReceivedList, level) > 0;
}

std::optional<GiftContent> WinStreakServices::ReceiveReward(int level, bool byItself) {
  const std::vector<WinStreakRewardInfo> due = GetCanRewardInfos();
  const auto reward = std::ranges::find(due, level, &WinStreakRewardInfo::Level);
  if (!IsJoin() || reward == due.end()) return std::nullopt;
  GiftContent items = context.Get<GiftConfigureData>().ContentOf(reward->Reward);
  if (items.empty()) context.scene.log.Error(engine::Format("the win streak's gift {0} is missing", reward->Reward));
  // The analytics have always known these gifts by the mail's name.
  const ClaimTerms terms{.reason = "EmailUIForm", .announce = byItself, .onEachPhone = byItself};
  return Claim(context, std::move(items), terms, [&] {
    if (!record.ReceivedList) record.ReceivedList.emplace();
    record.ReceivedList->push_back(level);
    Save();
  });
}

void WinStreakServices::OnOpenMainForm() {
  ++record.OpenMainWindowCount;
  record.LevelBeforeOpenMainWindow = CurLevel();
  Save();
}

bool WinStreakServices::NeedMainIconLevelUpAnima() const {
  return oldLevel < CurLevel() && context.temporary.InNewLevel;
}

void WinStreakServices::SetEnterGameFlag(bool inLevel) { context.store.SaveObjectData(kEnterGameKey, inLevel ? 1 : 0); }

void WinStreakServices::Track(const char* event, std::vector<std::string> more) const {
  const WinStreakActivityInfo* activity = GetCurWinStreakActivityInfo();
  const std::string length = activity ? ToText(activity->LevelCount) : "";
  LevelReport(context).NewestLevel().Add(length).AddEach(more).SendToPublisherOnly(event);
}

void WinStreakServices::Save() {
  auto together = context.store.Transaction();
  context.store.SaveObjectData(kDataKey, record);
  Weeks weeks = SavedWeeks();
  const std::vector<int> received = record.ReceivedList.value_or(std::vector<int>{});
  const std::vector<int>* saved = weeks.Find(record.EndDateTime.ticks);
  if (record.isJoin && (!saved || *saved != received)) {
    weeks[record.EndDateTime.ticks] = received;
    if (weeks.size() > kRememberedWeeks) weeks.Erase(weeks.begin()->first);
    context.store.SaveObjectData(kWeeksKey, weeks);
  }
  together.Commit();
}

}  // namespace game
