#pragma once

#include <string_view>

#include "account/identity/server_calls.h"
#include "data/gift_data.h"
#include "features/race/racing_activity_data.h"
#include "features/race/sheets.h"
#include "features/teams/events/team_event_points.h"
#include "frame/messages/message_center.h"
#include "frame/time/end_timer.h"

namespace game {

struct Res_TeamTreasureInfo;

// The weekly race: the new levels of all members add up towards three chests, and the best members get a gift besides.
class RacingActivityServices {
 public:
  static constexpr const char* kName = "RacingActivityServices";

  // What the end of a race brings the player.
  struct Settlement {
    GiftContent all;
    std::vector<int> boxIds;  // the chests that were still to be claimed
    GiftContent personal;     // for the player's rank
  };

  explicit RacingActivityServices(Context& context);

  void Init();

  bool IsOpen();
  void OpenActivity();
  // Whether the pop-up that settles the race is due.
  bool IsEnd();
  void End();

  // Fetches the team's points. `callback`, which may be empty, never runs without a user.
  void QueryMessage(OnDone callback = {});
  // Asks for the team's points while a race runs, or for the result of one that has ended.
  void OnLaunchEnded();
  void QueryTeamTreasureInfo(OnDone callback);
  // `callback` gets a success only if the race has ended.
  void QueryHistoryTeamTreasureInfo(OnDone callback);

  // Returns the rewards that are due by the current standings, and changes nothing.
  Settlement CompleteTeamTreasure();
  // Grants the rewards and ends the race, both or neither. Does nothing unless the rewards are waiting.
  Settlement Settle(std::string_view reason);
  // Grants a chest and marks it, both or neither. Returns false if it can't be claimed.
  bool ClaimTreasureChest(int index);

  const RacingActivityData& GetRacingActivityData() const { return m_RacingActivityData; }
  // Whether prizes are waiting. They belong to the player, whatever becomes of the team.
  bool HasPrizesWaiting() const { return m_RacingActivityData.racingActivityEnum == RacingActivityEnum::Reward; }
  // The text that warns of leaving the team during a race; 0 outside one.
  int LeavingCosts() const;
  // Null if the race's copy of the table has no such row.
  const RacingActivity::level* racingActivityLevel(int key);
  const RacingActivity::reward* racingActivityReward(int key);
  RacingChests Chests();
  // The rank, from 1; -1 for a user who isn't a member.
  int GetRanking(const std::string& md5UserId) const;
  // The members in the order of their places; see `WithOwnPoints`.
  std::vector<RacingTeamBattleMemberInfo> Members() const;
  // The player's points, as the server has counted them.
  int ConfirmedPoints() const;
  int UsefulUserCount() const;
  void TrackSettlement();

  int CrownNum() const { return points.CrownNum; }
  bool ItemCollectNumDouble() const { return points.ItemCollectNumDouble; }
  void SetNum(int num) { points.GMCrownNum = num; }

  RacingActivityData m_RacingActivityData;

 private:
  void MessageUpdateVictory(const EliminateData& win);
  void FollowClock();
  engine::UtcTime Week() const;
  void UpdateTeamID(bool kicked);
  void ForgetTeam();
  void ArmEndTimer();
  void ActivityTimingEnd();
  void SettleState(bool ended);
  void Enter(RacingActivityEnum state);
  bool TakeStandings(const std::optional<Res_TeamTreasureInfo>& reply);
  void Ranking();
  void TreasureChestStatus();
  std::vector<std::string> Standing();
  RacingActivity::common Setting(const char* id) const;
  void Save() const;

  Context& context;
  RacingActivityData& race = m_RacingActivityData;
  TeamEventPoints points;
  EndTimer endTimer;
  Subscriptions subscriptions;
};

}  // namespace game
