#pragma once

#include "account/identity/server_calls.h"
#include "backend/records/team_events.h"
#include "data/gift_data.h"
#include "features/teams/events/team_event_points.h"
#include "features/war/regimental_warfare_data.h"
#include "frame/messages/message_center.h"
#include "frame/time/end_timer.h"

namespace game {

// The weekly war: teams are ranked by their members' new levels, and the members within each team.
class RegimentalWarfareActivityServices {
 public:
  static constexpr const char* kName = "RegimentalWarfareActivityServices";

  // The position counts from 1. A player or team that isn't listed comes last, without points.
  struct Place {
    int position = 0, score = 0;
  };
  struct Rewards {
    GiftContent gift;
    bool personal = false, team = false;  // what it is made of
  };

  explicit RegimentalWarfareActivityServices(Context& context);

  void Init();

  bool IsOpen();
  void Open();
  void End();
  void OnLaunchEnded();

  // An `action` may be empty, and never runs without a user.
  // Enters the team's battle.
  void Join(OnReply<Res_TeamBattleInfo> action);
  void QueryTeamBattleInfo(OnReply<Res_TeamBattleInfo> action);
  void QueryHistoryTeamBattleInfo(const std::string& treasureId, OnReply<Res_TeamBattleInfo> action);
  void QueryUserTeamData(OnReply<Res_QueryUserTeamData> action);
  static bool MayFight(const UserTeamData& flags) {
    return flags.isBattleOpen && !flags.isBattleLessMinMember && !flags.isBattleBan;
  }

  const RegimentalWarfareData& GetRegimentalWarfareData() const { return m_RegimentalWarfareData; }
  // The text that warns of leaving the team during a war; 0 outside one.
  int LeavingCosts() const {
    return m_RegimentalWarfareData.regimentalWarfareEnum == RegimentalWarfareEnum::Open ? 3131 : 0;
  }
  // The members of the player's team in the order of their places; see `WithOwnPoints`.
  std::vector<RegimentalWarfareInfo> Members() const;
  // Whether anybody in the team has scored.
  bool IsGroupContribute() const;
  Place PersonalRanking() const;
  Place TeamRanking() const;
  // The prize for a place in one of the two lists; empty without points.
  GiftContent PrizeFor(RegimentalWarfareScrollViewEnum list, Place place) const;
  // Returns the rewards that are due by the current standings, and changes nothing.
  Rewards GetRewarded() const;
  // Grants the rewards and ends the war, both or neither. Does nothing unless the rewards are waiting.
  Rewards ClaimRewards();

  int CrownNum() const { return points.CrownNum; }
  bool ItemCollectNumDouble() const { return points.ItemCollectNumDouble; }
  void SetNum(int num) { points.GMCrownNum = num; }

  RegimentalWarfareData m_RegimentalWarfareData;

 private:
  void MessageUpdateVictory(const EliminateData& win);
  void FollowClock();
  void UpdateTeamID(bool kicked);
  // Waits for the end, or asks for the result if it has passed.
  void ActivityTiming();
  void ActivityTimingEnd();
  void ResetTo(RegimentalWarfareEnum state);
  bool ParsingData(const std::optional<Res_TeamBattleInfo>& reply);
  std::vector<std::string> Standing() const;
  void Save() const;
  void Announce() const;

  Context& context;
  RegimentalWarfareData& war = m_RegimentalWarfareData;
  TeamEventPoints points;
  EndTimer endTimer;
  Subscriptions subscriptions;
};

}  // namespace game
