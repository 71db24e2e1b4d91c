/*
 * Queries a user's mail and marks it as read or completed, one at a time or several together. Each
 * method wraps its arguments in a record for Call, and the three that change mail share the
 * Res_OperationStatus reply.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

struct Req_UserEmailRead {
  std::string userId, emailId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, emailId); }
};

struct Req_UserEmailComplete {
  std::string userId, emailId, data;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, emailId, data); }
};

// Has the layout of Req_UserEmailComplete, with a list of ids where that has a single one.
struct Req_UserEmailMultiComplete {
  std::string userId;
  std::vector<std::string> emailIdlList;
  std::string data;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, emailIdlList, data); }
};

struct Req_EmailQuery {
  std::string userId;
  // The language is lowered only for this request; the config keeps its own spelling.
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, engine::ToLower(c.language)); }
};

}  // namespace

Pending<Res_OperationStatus> HalcyraSdk::EmailRead(const std::string& userId, const std::string& emailId) {
  return Call<Res_OperationStatus>(
      "v1/readUserEmail", Req_UserEmailRead{userId, emailId},
      {Needed(userId, "read user email userId"), Needed(emailId, "read user email emailId")});
}

Pending<Res_OperationStatus> HalcyraSdk::EmailComplete(const std::string& userId, const std::string& emailId,
                                                       const std::string& data) {
  // Empty data is sent as "{}", an empty JSON object, so the field is never blank and needs no
  // check.
  return Call<Res_OperationStatus>(
      "v1/completeUserEmail", Req_UserEmailComplete{userId, emailId, data.empty() ? "{}" : data},
      {Needed(userId, "complete user email userId"), Needed(emailId, "complete user email emailId")});
}

// The list must hold at least one id, but the ids themselves are not checked: a list with one
// empty string passes. Empty data becomes "{}" as in EmailComplete.
Pending<Res_OperationStatus> HalcyraSdk::EmailMultiComplete(const std::string& userId,
                                                            const std::vector<std::string>& emailIdList,
                                                            const std::string& data) {
  return Call<Res_OperationStatus>(
      "v1/multiCompleteUserEmail", Req_UserEmailMultiComplete{userId, emailIdList, data.empty() ? "{}" : data},
      {Needed(userId, "complete user email userId"),
       {!emailIdList.empty(), "### complete user emailIdList could not to be null or empty"}});
}

Pending<Res_EmailQuery> HalcyraSdk::EmailQuery(const std::string& userId) {
  return Call<Res_EmailQuery>("v2/queryUserEmail", Req_EmailQuery{userId},
                              {Needed(userId, "complete user email userId")});
}

}  // namespace game
