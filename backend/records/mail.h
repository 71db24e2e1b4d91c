#pragma once

#include "backend/records/reply.h"

namespace game {

struct UserEmail {
  std::string id;
  int category = 0;
  std::string content;
  int status = 0;
  int64_t createTime = 0;
  static constexpr WireGap kGap = WireGap::Nil;
  void Wire(auto& w) { w(id, category, content, status, createTime); }
};

struct Res_EmailQuery {
  int code = 0;
  std::optional<std::vector<UserEmail>> userEmailsList;  // none for an empty box
  void Wire(auto& w) { w.AbsentIfEmpty(userEmailsList); }
};

}  // namespace game
