#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "data/gift_data.h"
#include "engine/core/date_time.h"
#include "features/win_streak/sheets.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/end_timer.h"
#include "frame/time/windows.h"

namespace game {

struct WinStreakRewardInfo {
  int Level = 0;   // wins in a row
  int Reward = 0;  // a gift id
  int BoxSkin = 0;
};

struct WinStreakActivityInfo {
  // The reward at a level; null if it has none.
  const WinStreakRewardInfo* RewardAt(int level) const;

  std::string ID;
  int StartSeconds = 0, EndTimeSeconds = 0;  // from Monday 00:00, local time
  int OpenLevel = 0;
  int LevelCount = 0;  // the top of its path
  std::vector<WinStreakRewardInfo> RewardList;
};

struct WinStreakData {
  int WinStreakCount = 0;
  int OpenMainWindowCount = 0;
  int LevelBeforeOpenMainWindow = 0;  // the streak that the main form showed last
  int PlayLevelCount = 0;             // results counted since joining
  bool isJoin = false;
  std::optional<std::vector<int>> ReceivedList;
  engine::LocalTime StartDateTime, EndDateTime;
  // The sheets as they were at the join.
  std::optional<std::vector<WinStreakConfig::Reward>> RewardList;
  std::optional<std::vector<WinStreakConfig::Common>> CommonList;
  int HighestStreak = 0;  // since joining: what it has earned stays due after a loss

  void Fields(auto& f) {
    f("WinStreakCount", WinStreakCount), f("OpenMainWindowCount", OpenMainWindowCount);
    f("LevelBeforeOpenMainWindow", LevelBeforeOpenMainWindow), f("PlayLevelCount", PlayLevelCount);
    f("isJoin", isJoin), f("ReceivedList", ReceivedList);
    f("StartDateTime", StartDateTime), f("EndDateTime", EndDateTime);
    f("RewardList", RewardList), f("CommonList", CommonList);
    f("HighestStreak", HighestStreak);
  }
};

// The weekly win streak: new levels won in a row earn gifts, and a new level that is lost or left restarts it.
class WinStreakServices {
 public:
  explicit WinStreakServices(Context& context) : context(context), endTimer(context.time) {}
  void Init();

  // The activity whose window holds this moment, or the joined one until it is closed. Null if there is none.
  const WinStreakActivityInfo* GetCurWinStreakActivityInfo() const;
  // Whether there is one and the player has come far enough for it.
  bool IsOpening() const;
  bool IsJoin() const { return record.isJoin && IsOpening(); }
  bool IsExpired() const;
  bool IsAllRewardReceived() const;
  bool IsEnd() const { return IsExpired() || IsAllRewardReceived(); }
  // Whether results count.
  bool IsRunning() const { return IsJoin() && !IsEnd(); }
  double GetLeftTime() const;

  void JoinActivity();
  // Also hands out what is still due.
  void CloseActivity();

  void OnEnterGame(bool isNewLevel);
  // Call it once the level can't be lost any more.
  void Secure() { SetEnterGameFlag(false); }
  void OnGameWin(bool isNewLevel);
  void OnGameLose(bool isNewLevel);
  void SetWinStreakCount(int count);

  // The rewards that are reached and not yet received.
  std::vector<WinStreakRewardInfo> GetCanRewardInfos() const;
  bool IsReceivedReward(int level) const;
  // Grants one of those and returns its items. One whose gift is missing is logged and counts as received. `byItself`:
  // the streak has ended, and the player hasn't taken it.
  std::optional<GiftContent> ReceiveReward(int level, bool byItself = false);

  void OnOpenMainForm();
  bool NeedMainIconLevelUpAnima() const;

  int CurLevel() const { return record.isJoin ? record.WinStreakCount : 0; }
  // The streak before its last change.
  int OldLevel() const { return oldLevel; }
  int PlayLevelCount() const { return record.PlayLevelCount; }
  int OpenMainWindowCount() const { return record.OpenMainWindowCount; }
  int LevelBeforeOpenMainWindow() const { return record.LevelBeforeOpenMainWindow; }

 private:
  struct Current {
    const WinStreakActivityInfo* activity = nullptr;
    EventWindow<engine::LocalTime> window;
  };

  // The levels whose gifts were received in each week. The keys are the ends of the weeks, in ticks.
  using Weeks = engine::OrderedMap<int64_t, std::vector<int>>;

  void LoadConfigs();
  Current FindCurWinStreakActivityInfo(engine::LocalTime now) const;
  void Settle(const char* changeType, int count, bool counts);
  void SetEnterGameFlag(bool inLevel);
  void ArmEndTimer();
  void FollowClock();
  Weeks SavedWeeks() const;
  void Enter(const EventWindow<engine::LocalTime>& week);
  void Track(const char* event, std::vector<std::string> more = {}) const;
  void Save();

  Context& context;
  WinStreakData record;
  engine::OrderedMap<std::string, WinStreakActivityInfo> activities;
  int oldLevel = 0;
  EndTimer endTimer;
  Subscription days;
};

}  // namespace game
