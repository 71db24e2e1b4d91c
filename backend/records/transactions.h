#pragma once

#include "backend/records/reply.h"

namespace game {

struct TransactionInfo {
  std::string id, productId;
  int status = 0;
  void Wire(auto& w) { w(id, productId, status); }
};

struct Res_CreateTransaction {
  int code = 0;
  std::string transactionInfo;
  void Wire(auto& w) { w(transactionInfo); }
};

struct Res_QueryTransaction {
  int code = 0;
  std::string transactionId, productId;
  void Wire(auto& w) { w(transactionId, productId); }
};

struct Res_QueryMultiTransaction {
  int code = 0;
  std::optional<std::vector<TransactionInfo>> transactionInfos;
  void Wire(auto& w) { w(transactionInfos); }
};

struct Res_WeChatQuerySession {
  int code = 0;
  std::string openId;
  void Wire(auto& w) { w(openId); }
};

struct Res_QueryVersionUpdateInfo {
  int code = 0;
  bool isUpdate = false;
  int mode = 0;
  std::string title, content;
  void Wire(auto& w) { w(isUpdate, mode, title, content); }
};

}  // namespace game
