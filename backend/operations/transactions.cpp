#include "backend/operations/call.h"

namespace game {
namespace {

struct Req_CreateTransaction {
  std::string userId, productId;
  int payType;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, productId, payType); }
};

struct Req_QueryTransaction {
  std::string userId, transactionId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, transactionId); }
};

struct Req_QueryMultiTransaction {
  std::string userId;
  std::vector<std::string> transactionIdList;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, transactionIdList); }
};

struct Req_WeChatQuerySession {
  std::string code;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, code); }
};

}  // namespace

Pending<Res_CreateTransaction> HalcyraSdk::CreateTransaction(const std::string& userId, const std::string& productId,
                                                             int payType) {
  return Call<Res_CreateTransaction>("v1/createTransaction", Req_CreateTransaction{userId, productId, payType});
}

Pending<Res_QueryTransaction> HalcyraSdk::QueryTransaction(const std::string& userId,
                                                           const std::string& transactionId) {
  return Call<Res_QueryTransaction>("v1/queryTransaction", Req_QueryTransaction{userId, transactionId});
}

Pending<Res_QueryMultiTransaction> HalcyraSdk::QueryMultiTransaction(
    const std::string& userId, const std::vector<std::string>& transactionIdList) {
  return Call<Res_QueryMultiTransaction>("v1/queryMultiTransaction",
                                         Req_QueryMultiTransaction{userId, transactionIdList});
}

Pending<Res_WeChatQuerySession> HalcyraSdk::QueryWeChatOpenId(const std::string& code) {
  return Call<Res_WeChatQuerySession>("v1/weChatQuerySession", Req_WeChatQuerySession{code});
}

}  // namespace game
