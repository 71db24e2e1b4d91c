#pragma once

#include "backend/records/reply.h"

// The battle is the team war, the treasure the team race. End times are milliseconds since 1970.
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
  std::optional<std::vector<std::string>> globalList;  // a JSON text for each team
  void Wire(auto& w) { w(battleId, endTime, validTime, globalList, teamMemberList); }
};

struct Res_TeamTreasureInfo {
  int code = 0;
  std::string treasureId;
  int validTime = 0;
  int64_t endTime = 0;
  int level = 0, sumItemCount = 0;
  std::optional<std::vector<TeamTreasureMemberInfo>> teamMemberList;
  void Wire(auto& w) { w(teamMemberList, treasureId, endTime, validTime, level, sumItemCount); }
};

struct Res_CompleteTeamTreasure : Res_OperationStatus {};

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
