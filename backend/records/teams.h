#pragma once

#include "backend/records/reply.h"

// Members, leaders and senders are named by their public id, the MD5 of their user id.
namespace game {

struct Team {
  std::string id, logo, name, description;
  int maxMemberCount = 0, minJoinLevel = 0, score = 0, weekHelps = 0;
  std::string leaderId;
  int status = 0;
  // By public id, each member's "userData" with `weeklyHelps`, the lives given this week. None without members.
  std::optional<TextMap> memberDictionary;
  std::optional<std::vector<std::string>> adminList;  // only from `TeamQueryInfo`, and none without deputies
  bool operator==(const Team&) const = default;

  // Its values follow the code directly.
  void WireBare(auto& w) {
    w(id, logo, name, description, maxMemberCount, minJoinLevel, score, weekHelps, leaderId, status);
    w.AbsentIfEmpty(memberDictionary);
  }
};

struct TeamBaseInfo {
  std::string id, logo, name;
  int maxMemberCount = 0, curMemberCount = 0;
  void Wire(auto& w) { w(id, logo, name, maxMemberCount, curMemberCount); }
};

struct CreateTeamParams {
  std::string logo, name, description;
  int status = 0, minJoinLevel = 0;
  std::string data;
};

struct EditTeamParams {
  std::string logo, description;
  int minJoinLevel = 0, status = 0;
};

struct Res_TeamCreate {
  int code = 0;
  Team team;
  static bool IsGate(int code) { return code == 200 || code == 1005; }
  void Wire(auto& w) { team.WireBare(w); }
};

struct Res_TeamJoin {
  int code = 0;
  Team team;
  void Wire(auto& w) { team.WireBare(w); }
};

struct Res_TeamQueryInfo {
  int code = 0;
  Team team;
  void Wire(auto& w) {
    team.WireBare(w);
    w.AbsentIfEmpty(team.adminList);
  }
};

struct TeamListReply {
  int code = 0;
  std::vector<TeamBaseInfo> teamBaseInfoList;
  void Wire(auto& w) { w(teamBaseInfoList); }
};
struct Res_TeamQuery : TeamListReply {};
struct Res_TeamSearch : TeamListReply {};

struct Res_TeamEdit : Res_OperationStatus {};
struct Res_TeamLeave : Res_OperationStatus {};
struct Res_TeamKickMember : Res_OperationStatus {};
struct Res_TeamGivingLife : Res_OperationStatus {};

struct TeamMsg {
  std::string id;
  int category = 0;
  std::string md5SenderId;
  std::string senderNickname;  // in Base64
  std::string content;
  int64_t createTime = 0;  // milliseconds since 1970
  void Wire(auto& w) { w(id, category, md5SenderId, senderNickname, content, createTime); }
};

struct Res_TeamQueryMsg {
  int code = 0;
  std::vector<TeamMsg> teamMsgList;
  int64_t serverTime = 0;
  std::string teamMsgMd5;
  bool isUpdate = false;  // whether the list came along
  void Wire(auto& w) {
    w(serverTime, teamMsgMd5, isUpdate);
    if (isUpdate) w(teamMsgList);
  }
};

// The whole list after a post.
struct TeamMsgListReply {
  int code = 0;
  std::vector<TeamMsg> teamMsgList;
  int64_t serverTime = 0;
  std::string md5;
  void Wire(auto& w) { w(serverTime, md5, teamMsgList); }
};
struct Res_TeamChat : TeamMsgListReply {};
struct Res_TeamApplyHelps : TeamMsgListReply {};
struct Res_TeamWelfareMsg : TeamMsgListReply {};

// The deputies after a change.
struct TeamAdminReply {
  int code = 0;
  std::optional<std::vector<std::string>> adminList;
  void Wire(auto& w) { w(adminList); }
};
struct Res_TeamAddAdmin : TeamAdminReply {};
struct Res_TeamRemoveAdmin : TeamAdminReply {};

}  // namespace game
