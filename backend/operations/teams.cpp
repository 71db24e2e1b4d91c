/*
 * Creates, edits, joins, leaves, queries and searches teams, and removes members from them. Each
 * method wraps its arguments in a record and passes it to Call with checks on its ids or search
 * text. Most of the records send the projectId and then the acting user; the lookups by team or by
 * name send the platformId in the user's place.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

// Keeps its own copy of the parameters, so the record does not depend on the caller's struct while
// it is written.
struct Req_TeamCreate {
  std::string userId;
  CreateTeamParams createTeamParams;
  void Wire(WireWriter& w, const SdkConfig& c) const {
    const CreateTeamParams& p = createTeamParams;
    // These values are told apart by position, so a new one has to go exactly where the server
    // expects it.
    w(c.projectId, userId, p.logo, p.name, p.description, p.status, p.minJoinLevel, p.data);
  }
};

// Sends neither a name nor data, unlike Req_TeamCreate, so an edit through this record cannot
// change them.
struct Req_TeamEdit {
  std::string userId;
  EditTeamParams editTeamParams;
  void Wire(WireWriter& w, const SdkConfig& c) const {
    const EditTeamParams& p = editTeamParams;
    w(c.projectId, userId, p.logo, p.description, p.status, p.minJoinLevel);
  }
};

struct Req_TeamJoin {
  std::string userId, teamId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, teamId); }
};

struct Req_TeamLeave {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId); }
};

// The first id is the member who acts and the second the one removed; both are strings, so a swap
// would compile.
struct Req_TeamKickMember {
  std::string userId, kickMd5UserId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, kickMd5UserId); }
};

struct Req_TeamQuery {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId); }
};

struct Req_TeamQueryInfo {
  std::string teamId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, teamId); }
};

struct Req_TeamSearch {
  std::string searchName;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, searchName); }
};

}  // namespace

// Only userId is checked; the team's name, level and other parameters are sent as given.
Pending<Res_TeamCreate> HalcyraSdk::TeamCreate(const std::string& userId, const CreateTeamParams& createTeamParams) {
  return Call<Res_TeamCreate>("v1/createTeam", Req_TeamCreate{userId, createTeamParams},
                              {Needed(userId, "TeamCreate userId")});
}

Pending<Res_TeamEdit> HalcyraSdk::TeamEdit(const std::string& userId, const EditTeamParams& editTeamParams) {
  return Call<Res_TeamEdit>("v1/editTeam", Req_TeamEdit{userId, editTeamParams}, {Needed(userId, "TeamEdit userId")});
}

// Both ids are checked before anything is sent.
Pending<Res_TeamJoin> HalcyraSdk::TeamJoin(const std::string& userId, const std::string& teamId) {
  return Call<Res_TeamJoin>("v2/joinTeam", Req_TeamJoin{userId, teamId},
                            {Needed(userId, "TeamJoin userId"), Needed(teamId, "TeamJoin teamId")});
}

// Needs no teamId, since the request names only the user.
Pending<Res_TeamLeave> HalcyraSdk::TeamLeave(const std::string& userId) {
  return Call<Res_TeamLeave>("v1/leaveTeam", Req_TeamLeave{userId}, {Needed(userId, "TeamLeave userId")});
}

Pending<Res_TeamKickMember> HalcyraSdk::TeamKickMember(const std::string& userId, const std::string& kickMd5UserId) {
  return Call<Res_TeamKickMember>(
      "v1/kickTeamMember", Req_TeamKickMember{userId, kickMd5UserId},
      {Needed(userId, "TeamKickMember userId"), Needed(kickMd5UserId, "TeamKickMember kickMd5UserId")});
}

// Finds the team through the user, where TeamQueryInfo takes a teamId and sends no user at all.
Pending<Res_TeamQuery> HalcyraSdk::TeamQuery(const std::string& userId) {
  return Call<Res_TeamQuery>("v2/queryTeam", Req_TeamQuery{userId}, {Needed(userId, "TeamQuery userId")});
}

Pending<Res_TeamQueryInfo> HalcyraSdk::TeamQueryInfo(const std::string& teamId) {
  return Call<Res_TeamQueryInfo>("v3/queryTeamInfo", Req_TeamQueryInfo{teamId},
                                 {Needed(teamId, "TeamQueryInfo teamId")});
}

// The search text must pass its check, so an empty search cannot be used to list every team.
Pending<Res_TeamSearch> HalcyraSdk::TeamSearch(const std::string& searchName) {
  return Call<Res_TeamSearch>("v2/searchTeam", Req_TeamSearch{searchName},
                              {Needed(searchName, "TeamSearch searchName")});
}

}  // namespace game
