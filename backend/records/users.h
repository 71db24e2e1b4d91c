#pragma once

#include "backend/records/reply.h"

namespace game {

struct ServerUserInfo {
  std::string userId;
  std::string data;  // a JSON object
  void Wire(auto& w) { w(userId, data); }
};

// A reply that brings a user when its code is `gate`.
template <int gate>
struct UserReply {
  int code = 0;
  std::optional<ServerUserInfo> serverUserInfo;
  static bool IsGate(int code) { return code == gate; }
  void Wire(auto& w) { w(serverUserInfo); }
};

struct Res_UserRegister : UserReply<200> {};
struct Res_UserUidLogin : UserReply<200> {};
struct Res_UserLogin : UserReply<200> {};
struct Res_QueryUserData : UserReply<200> {};
// 100: the server holds other data, or the uid is another user's. 200 needs no payload.
struct Res_UserSaveData : UserReply<100> {};
struct Res_UserOverrideData : UserReply<100> {};
struct Res_UserUidBind : UserReply<100> {};

struct Res_UserDelete {
  int code = 0;
};

}  // namespace game
