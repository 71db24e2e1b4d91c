#include "account/cloud/cloud_archive_service.h"
#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "data/save_history.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "frame/constants/storage_keys.h"
#include "frame/hooks.h"
#include "frame/messages/message_center.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "frame/text/base64_helper.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using engine::Format;

constexpr int kBoundToAnother = 100, kAlreadyBound = 1003;

// Returns the save that came with the login. It is used if the server has no archive. Throws `JsonError`.
std::optional<UserData> SaveInLoginData(const std::string& loginData) {
  const UserData data = ReadUserData(loginData);
  const engine::JsonValue* fields = data.Find("userData");
  if (!fields) return std::nullopt;
  return ReadUserData(engine::json::IsText(**fields) ? engine::json::AsText(**fields) : fields->Dump());
}

}  // namespace

void Account::CreateChannelAccount(const std::string& channel, IChannelAccount& channelAccount) {
  channelAccounts[channel] = &channelAccount;
  channelListeners.push_back(channelAccount.OnLoginCompleted.On([this, channel](const auto& error, const auto& info) {
    context.scene.log.Info(Format("第三方渠道登录完成 -> {0}, {1}", error, channel));
    OnChannelLoginCompletedEvent(error, info);
    OnChannelLoginCompleted.Raise(error, info);
  }));
  channelListeners.push_back(
      channelAccount.OnChannelUserInfoChanged.On([this](const auto& info) { OnChannelUserInfoChanged(info); }));
}

void Account::LoginWithChannel(const std::string& channel, LoginDone onCompleted) {
  onThirdAccountLoginCompletedAction = std::move(onCompleted);
  IChannelAccount* account = GetChannelAccount(channel);
  account ? account->Login() : CompleteSignIn(kChannelFailed, std::nullopt);
}

void Account::CompleteSignIn(int code, const std::optional<UserInfo>& user) {
  // `user` may refer to `m_user`, which the completion may change. So the completion gets a copy.
  if (const LoginDone done = std::exchange(onThirdAccountLoginCompletedAction, nullptr))
    done(code, std::optional(user));
}

void Account::OnChannelLoginCompletedEvent(const std::string& error, const std::optional<ChannelUserInfo>& info) {
  const engine::Log& log = context.scene.log;
  if (!error.empty() || !info) return CompleteSignIn(kChannelFailed, std::nullopt);
  if (!IsUserRegistered()) {
    log.Info("该设备从未登录过其他后台账号，使用第三方渠道uid登录后台服务器");
    return LoginWithChannelInfo(*info, Finish(*info));
  }
  if (!m_user->ChannelUserInfo || m_user->ChannelUserInfo->id != info->id) {
    log.Info("第三方新账号需要绑定");
    return BindChannelUser(*info);
  }
  log.Info("最后登录的账号已绑定第三方渠道&&已绑定的第三方渠道信息和这次登录信息匹配");
  if (IsServerLogin()) return CompleteSignIn(kServerOk, m_user);
  LoginWithUserId(m_user->Userid, [this](int code, const auto& user) { CompleteSignIn(code, user); });
}

void Account::BindChannelUser(const ChannelUserInfo& info) {
  auto bound = [this, info, last = *m_user](int code, const std::string& owner) mutable {
    if (code == kBoundToAnother && !owner.empty()) return LoginWithUserId(owner, Finish(info));
    if (code == kAlreadyBound) return LoginWithChannelInfo(info, Finish(info));
    // Never log in with the channel's id instead: that would create an empty user, who then owns the channel for good.
    if (code != kServerOk) return CompleteSignIn(code, std::nullopt);
    last.ChannelUserInfo = info;
    SetLastLoggedInUserInfo(last);
    IsServerLogin() ? CompleteSignIn(kServerOk, last) : LoginWithUserId(last.Userid, Finish(info));
  };
  context.Get<ServerService>().UserUidBind(m_user->Userid, info.channel, info.id, bound);
}

// Returns the last step of a sign-in, which runs after the login and adds the channel's user to its record.
LoginDone Account::Finish(const ChannelUserInfo& info) {
  return [this, info](int code, const std::optional<UserInfo>& record) {
    if (!record || !m_user) return CompleteSignIn(code, record);
    UserInfo user = *m_user;
    if (!user.ChannelUserInfo) user.ChannelUserInfo = info;
    if (!info.name.empty()) user.ChannelUserInfo->name = info.name;
    if (!info.pictureUri.empty()) user.ChannelUserInfo->pictureUri = info.pictureUri;
    SetLastLoggedInUserInfo(user);
    CompleteSignIn(kServerOk, user);
  };
}

void Account::LoginWithChannelInfo(const ChannelUserInfo& info, LoginDone onLoginFinished) {
  const auto done = [this, info, onLoginFinished](int code, std::optional<UserInfo> user) {
    if (user) {
      user->ChannelUserInfo = info;
      OnServerLoginFinished(*user);
    }
    if (onLoginFinished) onLoginFinished(code, user);
  };
  context.Get<ServerService>().LoginWithUid(info.id, info.channel, done);
}

void Account::OnChannelUserInfoChanged(const std::optional<ChannelUserInfo>& info) {
  if (!info || !m_user || !m_user->ChannelUserInfo || m_user->ChannelUserInfo->id != info->id) return;
  m_user->ChannelUserInfo = info;
  SetLastLoggedInUserInfo(m_user);
  UserSaveChannelUserInfo(*info);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
}

void Account::UserSaveChannelUserInfo(const ChannelUserInfo& channelUserInfo) {
  UserData fields;
  if (!AddChannelUserInfo(fields, channelUserInfo)) return;
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/true, nullptr);
}

bool Account::AddChannelUserInfo(UserData& userData, const ChannelUserInfo& channelUserInfo) {
  const std::string &name = channelUserInfo.name, &picture = channelUserInfo.pictureUri;
  if (!name.empty())
    userData[ProConst::DATA_USER_NICK_NAME] = engine::JsonValue::FromText(Base64Helper::Base64Encode(name));
  SetNameIfMissing(name);
  if (!picture.empty()) userData[ProConst::DATA_USER_PICTURE_URI] = engine::JsonValue::FromText(picture);
  return !userData.empty();
}

void Account::OverrideCloudArchive(const std::optional<UserInfo>& oldUserInfo, const UserInfo& newUserInfo,
                                   CodeDone onCompleted) {
  const auto downloaded = [this, oldId = oldUserInfo.value_or(UserInfo{}).Userid, newUserInfo, onCompleted](
                              int code, std::optional<UserData> archive) {
    const engine::Log& log = context.scene.log;
    if (code == kNoArchive) {
      log.Info("没有存档文件，使用就存档数据");
      try {
        archive = SaveInLoginData(newUserInfo.UserData);
      } catch (const engine::JsonError& error) {
        log.Info(Format("反序列化存档失败 -> {0}", error.what()));
        return onCompleted(kUnusableArchive);
      }
    } else if (code != kServerOk) {
      log.Warning("下载存档失败");
      return onCompleted(code);
    }
    // With an empty id, the archive counts as another phone's, which it may be even if the user stays the same.
    onCompleted(InternalOverrideCloudArchive(code == kServerOk ? "" : oldId, newUserInfo.Userid, archive));
  };
  context.Get<CloudArchiveService>().DownloadArchive(newUserInfo.Userid, downloaded, /*saveUploadCodeOnSucceed=*/false);
}

// Changes the device's user after a sign-in. All of it reaches the disk, or nothing.
int Account::InternalOverrideCloudArchive(const std::string& oldUserId, const std::string& newUserid,
                                          const std::optional<UserData>& userData) {
  if (!m_user || m_user->Userid != newUserid) return kRefusedHere;  // logged out while the archive was on its way
  const engine::Log& log = context.scene.log;
  DataMgr& store = context.store;
  auto& archives = context.Get<CloudArchiveService>();
  const std::string oldSet = store.GetUserId();
  // The new user takes over an open set to which nobody could come back: that of a player without a user, or of one
  // whom the server has forgotten and who hasn't signed in again. Such a save is kept if it is further on than the
  // archive.
  const std::optional<UserInfo> before = LastLoggedInUserInfo();
  const bool isStranded = oldSet != DataMgr::LocalUserId && oldSet != newUserid && before && !before->ChannelUserInfo &&
                          newUserid != FirstLoginUserId() && store.GetPreferences(newUserid).GetAllKeys().empty();
  const bool goesAlong = isStranded || FirstLoginUserId().empty();

  auto transaction = store.Transaction();
  if (oldSet != newUserid) SaveUserIdIfFirstLogin(newUserid);
  isStranded ? CloudArchiveService::MoveSet(context, oldSet, newUserid) : store.SetUserId(newUserid);
  const auto isFurtherOn = [&, save = store.GetCurrentUserData()] {
    return (goesAlong ? CompareProgress(save, *userData) : Compare(save, *userData, context.time.GetDateTime())) > 0;
  };
  const bool replace = archives.NeedOverrideLocalArchive(oldUserId, newUserid, userData) && !isFurtherOn();
  if (isStranded && !replace) context.messages.SendMessage(ProConst::MESSAGE_USER_REPLACED);
  if (userData) log.Info(replace ? "需要覆盖存档" : "不需要覆盖存档");
  if (replace && !CloudArchiveService::OverrideLocalArchive(context, *userData)) {
    log.Error("覆盖存档失败");
    store.SetUserId(oldSet);
    return kUnusableArchive;
  }
  if (userData &&
      archives.GetUserArchiveVerifyState(store.GetUserId()) == CloudArchiveService::ArchiveVerifyState_None) {
    CloudArchiveService::SetUserArchiveVerifyState(context, store.GetUserId(),
                                                   CloudArchiveService::ArchiveVerifyState_Verified);
  }
  // The valid code is kept only now, or after a failure the next upload could replace a better archive.
  auto& server = context.Get<ServerService>();
  if (!server.NewestUploadCode().empty()) server.SaveUploadCode(newUserid, server.NewestUploadCode());
  // A user who has never played needs a set, too. Without one, the next start would use the local set.
  if (replace || store.GetPreferences().GetAllKeys().empty()) NoteTakenOver(store, server.GetUploadCode(newUserid));
  if (userData && !replace) NoteKept(store, *userData);
  store.SaveGlobalObjectData(ProConst::DATA_LAST_LOGIN_USER, m_user);
  transaction.Commit();

  if (replace) {
    log.Info("覆盖存档成功");
    context.hooks.reload();
  }
  return kServerOk;
}

void Account::Logout() {
  if (IsServerLogin()) {
    context.Get<CloudArchiveService>().UploadArchive(
        [this](int code) { context.scene.log.Info(Format("退出前上传云存档->{0}", code)); });
  }
  ReturnToFirstUser();
}

void Account::ReturnToFirstUser() {
  const std::string first = FirstLoginUserId();
  context.store.SetUserId(first);
  if (loggedInUserInfo && loggedInUserInfo->Userid == first) return SetLastLoggedInUserInfo(loggedInUserInfo);
  context.Get<ServerService>().Logout();
  loggedInUserInfo.reset();
  SetLastLoggedInUserInfo(UserInfo{first, context.Get<SdkUtils>().GetGeo()});
}

void Account::LogoutWithChannel(const std::string& channel) {
  if (IChannelAccount* account = GetChannelAccount(channel)) account->Logout();
  Logout();
}

void Account::CancelSignIn(const std::string& channel) {
  if (IChannelAccount* account = GetChannelAccount(channel)) account->Logout();
  if (!m_user || context.store.IsOpenSetOf(m_user->Userid)) return;
  context.Get<ServerService>().Logout();
  loggedInUserInfo.reset();
  SetLastLoggedInUserInfo(LastLoggedInUserInfo());
  context.hooks.logIn();
}

void Account::LogoutAll() {
  LogoutOfChannels();
  Logout();
}

void Account::LogoutOfChannels() {
  for (const auto& [name, account] : channelAccounts) {
    if (account->IsLogin()) account->Logout();
  }
}

void Account::Discard(const std::string& userId) {
  auto transaction = context.store.Transaction();
  context.store.DeleteUserData(userId);
  if (userId.empty() || userId == FirstLoginUserId()) SetFirstLoginUserId("");
  context.store.SetUserId(DataMgr::LocalUserId);
  LogoutOfChannels();
  ReturnToFirstUser();
  transaction.Commit();
  context.Get<CloudArchiveService>().DeleteCopies();
}

void Account::DeleteCurrentAccount(TextDone deleteCompleted) {
  const std::string last = LastLoggedInUserInfo().value_or(UserInfo{}).Userid;
  const auto deleted = [this, deleteCompleted, last](int code, const std::string&) {
    if (code == kServerOk || code == kUnknownUser) {  // the latter if an earlier reply was lost
      code = kServerOk;
      Discard(last);
      SetLastLoggedInUserInfo(std::nullopt);
    }
    context.scene.log.Info(code == kServerOk ? "删除本地存档成功 -> " + engine::Masked(last) : "删除本地存档失败");
    deleteCompleted(code, code == kServerOk ? last : "");
  };
  last.empty() ? deleted(kServerOk, "") : context.Get<ServerService>().DeleteUser(last, deleted);
}

}  // namespace game
