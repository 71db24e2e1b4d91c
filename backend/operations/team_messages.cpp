/*
 * Covers what members do inside a team: reading and writing messages, asking for help, giving
 * lives, naming admins and sending or receiving welfare. Each method builds its record by position
 * and hands it to Call, together with checks on the values it cannot do without. Call posts the
 * bytes and answers with the reply type the method names.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

struct Req_TeamQueryMsg {
  std::string userId, teamMsgMd5;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, teamMsgMd5); }
};

struct Req_TeamChat {
  std::string userId, content, param;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, content, param); }
};

// The integer sits between the two strings both in the fields and on the wire, so the braces in
// TeamApplyHelps must keep that order.
struct Req_TeamApplyHelps {
  std::string userId;
  int helpLimit;
  std::string param;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, helpLimit, param); }
};

struct Req_TeamGivingLife {
  std::string userId, teamMsgId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, teamMsgId); }
};

// Identical on the wire to Req_TeamRemoveAdmin, so the path alone decides whether the admin is
// added or removed.
struct Req_TeamAddAdmin {
  std::string userId, selectedUserId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, selectedUserId); }
};

struct Req_TeamRemoveAdmin {
  std::string userId, selectedUserId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, selectedUserId); }
};

struct Req_TeamSendWelfareMsg {
  std::string userId, userStrategyId, param;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, userStrategyId, param); }
};

// Writes the same values as Req_TeamGivingLife, for a different path.
struct Req_TeamReceiveWelfareMsg {
  std::string userId, teamMsgId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, teamMsgId); }
};

}  // namespace

// The teamMsgMd5 is not checked, so a caller may pass an empty one and the request still goes out.
Pending<Res_TeamQueryMsg> HalcyraSdk::TeamQueryMsg(const std::string& userId, const std::string& teamMsgMd5) {
  return Call<Res_TeamQueryMsg>("v3/queryTeamMsg", Req_TeamQueryMsg{userId, teamMsgMd5},
                                {Needed(userId, "TeamQueryMsg userId")});
}

// The content must pass a check, but param is optional and is sent even when empty.
Pending<Res_TeamChat> HalcyraSdk::TeamChat(const std::string& userId, const std::string& content,
                                           const std::string& param) {
  return Call<Res_TeamChat>("v2/chatInTeam", Req_TeamChat{userId, content, param},
                            {Needed(userId, "TeamChat userId"), Needed(content, "TeamChat content")});
}

// Neither the range of helpLimit nor param is checked; zero or a negative limit is sent unchanged.
Pending<Res_TeamApplyHelps> HalcyraSdk::TeamApplyHelps(const std::string& userId, int helpLimit,
                                                       const std::string& param) {
  return Call<Res_TeamApplyHelps>("v3/applyHelpInTeam", Req_TeamApplyHelps{userId, helpLimit, param},
                                  {Needed(userId, "TeamApplyHelps userId")});
}

Pending<Res_TeamGivingLife> HalcyraSdk::TeamGivingLife(const std::string& userId, const std::string& teamMsgId) {
  return Call<Res_TeamGivingLife>(
      "v1/givingLifeInTeam", Req_TeamGivingLife{userId, teamMsgId},
      {Needed(userId, "TeamGivingLife userId"), Needed(teamMsgId, "TeamGivingLife teamMsgId")});
}

// The argument selectedMd5UserId fills the record's selectedUserId field. Both ids are checked,
// since the request means nothing without either.
Pending<Res_TeamAddAdmin> HalcyraSdk::TeamAddAdmin(const std::string& userId, const std::string& selectedMd5UserId) {
  return Call<Res_TeamAddAdmin>(
      "v1/addTeamAdmin", Req_TeamAddAdmin{userId, selectedMd5UserId},
      {Needed(userId, "TeamAddAdmin userId"), Needed(selectedMd5UserId, "TeamAddAdmin selectedMd5UserId")});
}

// Takes the same arguments and checks as TeamAddAdmin, in the same order.
Pending<Res_TeamRemoveAdmin> HalcyraSdk::TeamRemoveAdmin(const std::string& userId,
                                                         const std::string& selectedMd5UserId) {
  return Call<Res_TeamRemoveAdmin>(
      "v1/removeTeamAdmin", Req_TeamRemoveAdmin{userId, selectedMd5UserId},
      {Needed(userId, "TeamRemoveAdmin userId"), Needed(selectedMd5UserId, "TeamRemoveAdmin selectedMd5UserId")});
}

// Here userStrategyId picks what is sent and must pass its check, while param may be empty.
Pending<Res_TeamWelfareMsg> HalcyraSdk::TeamSendWelfareMsg(const std::string& userId, const std::string& userStrategyId,
                                                           const std::string& param) {
  return Call<Res_TeamWelfareMsg>(
      "v1/sendTeamWelfareMsg", Req_TeamSendWelfareMsg{userId, userStrategyId, param},
      {Needed(userId, "TeamSendWelfareMsg userId"), Needed(userStrategyId, "TeamSendWelfareMsg userStrategyId")});
}

// Refers to a message by teamMsgId rather than by strategy, yet returns the same record type as
// TeamSendWelfareMsg.
Pending<Res_TeamWelfareMsg> HalcyraSdk::TeamReceiveWelfareMsg(const std::string& userId, const std::string& teamMsgId) {
  return Call<Res_TeamWelfareMsg>(
      "v1/receiveWelfareTeamMsg", Req_TeamReceiveWelfareMsg{userId, teamMsgId},
      {Needed(userId, "TeamReceiveWelfareMsg userId"), Needed(teamMsgId, "TeamReceiveWelfareMsg teamMsgId")});
}

}  // namespace game
