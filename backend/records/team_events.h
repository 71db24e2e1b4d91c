#pragma once

#include "backend/records/reply.h"

// The battle is the team war, the treasure the team race. End times are milliseconds since 1970. `validTime`, the
// seconds that are left, isn't used yet.
namespace game {

struct TeamEventMemberInfo {
  std::string md5UserId, userData;
  bool isBan = false;
  static constexpr WireGap kGap = WireGap::EmptyArray;
  void Wire(auto& w) { w(md5UserId, isBan, userData); }
};
using TeamBattleMemberInfo = TeamEventMemberInfo;
using TeamTreasureMemberInfo = TeamEventMemberInfo;

struct Res_TeamBattleInfo {
  int code = 0;
  std::string battleId;
  int validTime = 0;
  int64_t endTime = 0;
  std::optional<std::vector<TeamBattleMemberInfo>> teamMemberList;
  // For each team a JSON text with `teamId`, `name`, `logo` and `contribution`, its points.
  std::optional<std::vector<std::string>> globalList;
  void Wire(auto& w) { w(battleId, endTime, validTime, globalList, teamMemberList); }
};

struct Res_TeamTreasureInfo {
  int code = 0;
  std::string treasureId;
  int validTime = 0;
  int64_t endTime = 0;
  int level = 0;         // the row of RacingActivity_level.tsv for a team of up to 5, 10, 20, 30 or 50
  int sumItemCount = 0;  // the team's points
  std::optional<std::vector<TeamTreasureMemberInfo>> teamMemberList;
  void Wire(auto& w) { w(teamMemberList, treasureId, endTime, validTime, level, sumItemCount); }
};

struct Res_CompleteTeamTreasure : Res_OperationStatus {};

// Whether the war is on, and the two reasons why the team can't join it. What is about the race isn't used yet.
struct UserTeamData {
  bool isBattleOpen = false, isBattleLessMinMember = false, isBattleBan = false;
  bool isTreasureOpen = false, isTreasureChangeTeam = false;
  void Wire(auto& w) { w(isBattleOpen, isBattleLessMinMember, isBattleBan, isTreasureOpen, isTreasureChangeTeam); }
};

struct Res_QueryUserTeamData {
  int code = 0;
  UserTeamData userTeamData;
  void Wire(auto& w) { w(userTeamData); }
};

}  // namespace game
