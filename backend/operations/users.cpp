#include "backend/operations/call.h"

namespace game {
namespace {

struct Req_UserRegister {
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, engine::ToUpper(c.country), c.platformId, c.channelId, c.version, c.userCategory, c.origin,
      c.campaign);
  }
};

struct Req_UserUidLogin {
  std::string uid, uidCategory;
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, engine::ToUpper(c.country), c.platformId, c.channelId, c.version, uid, c.userCategory, c.origin,
      c.campaign, uidCategory);
  }
};

struct Req_UserLogin {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, c.version, c.platformId); }
};

struct Req_UserSaveData {
  std::string userId, data;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, data, c.platformId); }
};

struct Req_UserOverrideData {
  std::string userId, data;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, data, c.platformId); }
};

struct Req_QueryUserData {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, c.platformId); }
};

struct Req_UserUidBind {
  std::string userId, uidCategory, uid;
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, userId, uidCategory, uid, c.version, c.platformId, c.channelId);
  }
};

struct Req_UserDelete {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, c.platformId); }
};

}  // namespace

Pending<Res_UserRegister> HalcyraSdk::UserUidRegister() {
  return Call<Res_UserRegister>("v1/userRegister", Req_UserRegister{});
}

Pending<Res_UserUidLogin> HalcyraSdk::UserUidLogin(const std::string& uid, const std::string& uidCategory) {
  return Call<Res_UserUidLogin>("v1/userUidLogin", Req_UserUidLogin{uid, uidCategory},
                                {Needed(uid, "UserUidLogin device")});
}

Pending<Res_UserLogin> HalcyraSdk::UserLogin(const std::string& userId) {
  return Call<Res_UserLogin>("v2/userLogin", Req_UserLogin{userId}, {Needed(userId, "UserLogin userId")});
}

Pending<Res_UserSaveData> HalcyraSdk::UserSaveData(const std::string& userId, const std::string& data) {
  const char* what = "UserSaveData userId, userData";
  return Call<Res_UserSaveData>("v2/userSaveData", Req_UserSaveData{userId, data},
                                {Needed(userId, what), Needed(data, what)});
}

Pending<Res_UserOverrideData> HalcyraSdk::UserOverrideData(const std::string& userId, const std::string& data) {
  const char* what = "UserOverrideData userId, userData";
  return Call<Res_UserOverrideData>("v1/userOverrideData", Req_UserOverrideData{userId, data},
                                    {Needed(userId, what), Needed(data, what)});
}

Pending<Res_QueryUserData> HalcyraSdk::QueryUserData(const std::string& userId) {
  return Call<Res_QueryUserData>("v2/queryUserData", Req_QueryUserData{userId},
                                 {Needed(userId, "QueryUserData userId")});
}

Pending<Res_UserUidBind> HalcyraSdk::UserUidBind(const std::string& userId, const std::string& uidCategory,
                                                 const std::string& uid) {
  const char* what = "UserBind userId ,uidCategory or uid";
  return Call<Res_UserUidBind>("v1/userBind", Req_UserUidBind{userId, uidCategory, uid},
                               {Needed(userId, what), Needed(uidCategory, what), Needed(uid, what)});
}

Pending<Res_UserDelete> HalcyraSdk::DeleteUser(const std::string& userId) {
  return Call<Res_UserDelete>("v2/deleteUser", Req_UserDelete{userId}, {Needed(userId, "DeleteUser userId")});
}

}  // namespace game
