#include "account/identity/server_service.h"

#include <algorithm>

#include "account/identity/account.h"
#include "backend/halcyra_sdk.h"
#include "data/abcd_tag_services.h"
#include "data/temporary_data.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "frame/text/utility.h"

namespace game {
namespace {

constexpr int kNoReplyToBind = -3;

struct BindOutcome {
  int code;
  engine::LogLevel level;
  const char* line;
};

constexpr BindOutcome kBindOutcomes[] = {
    {100, engine::LogLevel::Info, "此第三方账号已关联其他账号A（此时返回账号A的服务器用户信息），第三方渠道绑定失败"},
    {200, engine::LogLevel::Info, "首次绑定成功"},
    {1001, engine::LogLevel::Error, "参数错误，第三方渠道绑定失败"},
    {1002, engine::LogLevel::Warning, "用户不存在，第三方渠道绑定失败"},
    {1003, engine::LogLevel::Info, "已绑定uid，无需重复绑定，第三方渠道绑定失败"},
    {1004, engine::LogLevel::Error, "项目不存在，第三方渠道绑定失败"},
    {kNoReplyToBind, engine::LogLevel::Warning, "服务器未连接，第三方渠道绑定失败"},
};

// The id becomes the name of files and of a set in the save store.
bool IsValidUserId(std::string_view id) {
  const auto isForbidden = [](unsigned char c) {
    return c < ' ' || c == 0x7f || c == '/' || c == '\\' || c == '"' || c == '\'' || c == ',';
  };
  return !id.empty() && id != "." && id.find("..") == id.npos && std::ranges::none_of(id, isForbidden) &&
         id != DataMgr::LocalUserId && id != Preferences::GLOBAL_NAME;
}

std::string UserCategory(Context& context) { return engine::EnumName(context.Get<ABCDTagServices>().GetTagEnum()); }

std::string SingleFieldJson(const std::string& name, const std::string& text) {
  return engine::ToJson(TextMap{{name, text}});
}

}  // namespace

void ServerService::Init() {
  const auto settings = context.scene.assets.Settings<HCSdkSettings>("HCSdkSettings");
  const bool testMode = context.temporary.IsDebugMode;
  if (!testMode || !context.scene.devices.preferences.Has(UseTestServerTKey)) SetUseTestServer(testMode);
  const IPAddresses& addresses = testMode ? settings.TestAddresses : settings.Addresses;
  context.scene.log.Info(engine::Format("后台服务器:{0}:{1}", addresses.Host, addresses.Port));

  SdkConfig config{.hostName = addresses.Host,
                   .port = addresses.Port,
                   .projectId = settings.ProjectId,
                   .version = context.scene.devices.platform.appVersion,
                   .platformId = GetPlatformId(),
                   .channelId = GetChannelId(),
                   .userCategory = UserCategory(context),
                   .country = context.Get<SdkUtils>().GetGeo(),
                   .transformKey = settings.TransformKey};
  config.InitHttpsProtocol(addresses.UseHttpsProtocol);
  if (const auto last = GetUserInfo(); last && !last->Userid.empty()) userInfo = last;

  auto& sdk = context.Get<HalcyraSdk>();
  sdk.Init(std::move(config));
  sdk.SetLogStatus(false);
  context.scene.log.Info("后台服务器初始化Init -> " + engine::ToJson(*sdk.GetSDKConfig()));
}

bool ServerService::UseTestServer() const { return context.scene.devices.preferences.Get(UseTestServerTKey) == "1"; }

void ServerService::SetUseTestServer(bool use) {
  context.scene.devices.preferences.Set(UseTestServerTKey, use ? "1" : "0");
}

int ServerService::GetPlatformId() { return Constants::platform_android; }

int ServerService::GetChannelId() { return Constants::channel_google; }

std::string ServerService::GetMd5FromString(std::string_view str) { return DidorEzir::Utility::GetMD5Hash(str); }

std::optional<UserInfo> ServerService::GetUserInfo() const { return context.Get<Account>().m_user; }

template <class Reply>
engine::Routine ServerService::AwaitLogin(Pending<Reply> request, std::string country, LoginDone done) {
  const int number = ++loginsBegun;
  const std::optional<Reply> reply = co_await request;
  int code = reply && number > newestSettled ? reply->code : kNoReply;
  std::optional<UserInfo> user;
  if (code == kServerOk && reply->serverUserInfo && IsValidUserId(reply->serverUserInfo->userId)) {
    user = UserInfo{reply->serverUserInfo->userId, country, std::nullopt, reply->serverUserInfo->data};
    userInfo = user;
    newestSettled = number;
  } else if (code == kServerOk) {
    code = kNoReply;
  }
  if (done) done(code, user);
}

void ServerService::LoginWithUserId(const std::string& userId, LoginDone onLoginFinished) {
  if (userId.empty()) {
    if (onLoginFinished) onLoginFinished(kRefusedHere, std::nullopt);
    return;
  }
  auto& sdk = context.Get<HalcyraSdk>();
  routines.Run(AwaitLogin(sdk.UserLogin(userId), sdk.GetSDKConfig()->country, std::move(onLoginFinished)));
}

void ServerService::LoginWithUid(const std::string& uid, const std::string& uidCategory, LoginDone onLoginFinished) {
  if (uid.empty()) {
    if (onLoginFinished) onLoginFinished(kRefusedHere, std::nullopt);
    return;
  }
  auto& sdk = context.Get<HalcyraSdk>();
  routines.Run(AwaitLogin(sdk.UserUidLogin(uid, uidCategory), sdk.GetSDKConfig()->country, std::move(onLoginFinished)));
}

void ServerService::UserUidRegister(LoginDone onRegisterFinished) {
  routines.Run(AwaitLogin(context.Get<HalcyraSdk>().UserUidRegister(), context.Get<SdkUtils>().GetGeo(),
                          std::move(onRegisterFinished)));
}

void ServerService::Logout() {
  userInfo.reset();
  newestSettled = loginsBegun;
}

void ServerService::UserUidBind(const std::string& userId, const std::string& uidCategory, const std::string& uid,
                                TextDone onCompleted) {
  routines.Run(Bind(userId, uidCategory, uid, std::move(onCompleted)));
}

engine::Routine ServerService::Bind(std::string userId, std::string uidCategory, std::string uid, TextDone done) {
  if (uidCategory.empty() || uid.empty()) {
    context.scene.log.Error("参数有误，第三方渠道绑定失败");
    if (done) done(kRefusedHere, "");
    co_return;
  }
  const auto reply = co_await context.Get<HalcyraSdk>().UserUidBind(userId, uidCategory, uid);
  const int code = reply ? reply->code : kNoReplyToBind;
  const auto outcome = std::ranges::find(kBindOutcomes, code, &BindOutcome::code);
  if (outcome != std::end(kBindOutcomes)) context.scene.log.written.Raise(outcome->level, outcome->line);
  if (done) done(code, reply && reply->serverUserInfo ? reply->serverUserInfo->userId : "");
}

void ServerService::DeleteUser(const std::string& userId, TextDone onDeleteFinished) {
  routines.Run(Delete(userId, std::move(onDeleteFinished)));
}

engine::Routine ServerService::Delete(std::string userId, TextDone done) {
  const auto reply = co_await context.Get<HalcyraSdk>().DeleteUser(userId);
  const int code = reply ? reply->code : kNoReply;
  if (done) done(code, code == kServerOk ? userId : "");
}

bool ServerService::MayUpload(std::string_view complaint) const {
  if (userInfo && context.store.IsOpenSetOf(userInfo->Userid)) return true;
  context.scene.log.WarningOnce(
      std::string(userInfo ? "The open save is another user's, so nothing of it goes up" : complaint));
  return false;
}

void ServerService::UserSaveCategory(Saved onCompleted) {
  UserData category;
  category["userCategory"] = engine::JsonValue::FromText(UserCategory(context));
  UserSaveData(category, /*isUserData=*/false, /*SaveObjectData=*/false, std::move(onCompleted));
}

void ServerService::UserSaveData(const UserData& dataDict, bool isUserData, bool SaveObjectData, Saved onCompleted) {
  if (dataDict.empty()) context.scene.log.Error("字典未空，更新数据失败");
  if (dataDict.empty() || !MayUpload("用户未注册，更新数据失败")) {
    if (onCompleted) onCompleted(false);
    return;
  }

  std::vector<std::string> names;
  auto transaction = context.store.Transaction();
  for (const auto& [name, value] : dataDict) {
    names.push_back(name);
    if (isUserData && SaveObjectData && !name.empty()) context.store.SaveObjectData(name, value);
  }
  transaction.Commit();
  const std::string fields = engine::ToJson(dataDict);
  routines.Run(Save(isUserData ? SingleFieldJson("userData", fields) : fields, engine::Join(names, ","),
                    std::move(onCompleted)));
}

// The log gets the names of the fields, never their values.
engine::Routine ServerService::Save(std::string body, std::string names, Saved done) {
  auto& sdk = context.Get<HalcyraSdk>();
  engine::Log& log = context.scene.log;
  const std::string userId = userInfo->Userid;
  auto reply = co_await sdk.UserSaveData(userId, body);
  if (reply && reply->code == Constants::code_100) {
    log.Info("数据token不一致,重新拉取数据->{data}");
    reply = co_await sdk.UserSaveData(userId, body);
  }
  const bool saved = reply && reply->code == kServerOk;
  if (saved) {
    log.Info("更新数据成功->" + names);
  } else {
    log.WarningOnce(engine::Format("更新数据失败，code->{0} =>{1}", reply ? engine::ToText(reply->code) : "", names));
  }
  if (done) done(saved);
}

}  // namespace game
