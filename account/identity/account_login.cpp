#include "account/cloud/cloud_archive_service.h"
#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "analytics/tracker_extension.h"
#include "data/all_level_data.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "frame/constants/storage_keys.h"
#include "frame/messages/message_center.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "frame/text/base64_helper.h"

namespace game {
namespace {

using engine::Format;
using engine::Masked;

std::string ForTheLog(const UserInfo& user) {
  UserInfo shown{Masked(user.Userid), user.Country};
  if (const auto& bound = user.ChannelUserInfo) {
    shown.ChannelUserInfo = {.id = Masked(bound->id), .channel = bound->channel};
  }
  return engine::ToJson(shown);
}

// Adds the level and the stars, which other players see. Every login sends them, since levels may have been won
// offline.
void AddProgress(Context& context, UserData& fields) {
  auto& progress = context.Get<AllLevelData>();
  if (progress.CurrentMaxLevel() == 1) return;
  engine::WriteJson(*fields[AllLevelData::kReportedLevel], progress.CurrentMaxLevel());
  engine::WriteJson(*fields["PlayerStars"], progress.GetTotalStars());
}

}  // namespace

void Account::MakeTheFirstLogin(LoginDone onLoginFinished) {
  if (IsUserRegistered()) return LoginOrRenew(m_user->Userid, std::move(onLoginFinished));
  if (const std::string first = FirstLoginUserId(); !first.empty()) {
    context.scene.log.Info("使用FirstLoginUserId登录 -> " + Masked(first));
    return LoginOrRenew(first, std::move(onLoginFinished));
  }
  if (IChannelAccount* channel = ChannelAccountOf(m_user); channel && channel->IsLogin()) channel->Logout();
  UserUidRegister(std::move(onLoginFinished));
}

// If the server has lost the user, as by a restored backup, the save goes on under a new one.
void Account::LoginOrRenew(const std::string& userId, LoginDone done) {
  LoginWithUserId(userId, [this, userId, done](int code, const std::optional<UserInfo>& user) {
    if (code != kUnknownUser) return done(code, user);
    // An earlier reply like this one has already moved the save to a new user.
    if (IsUserRegistered() && m_user->Userid != userId) return MakeTheFirstLogin(done);
    context.scene.log.Warning("The server has forgotten the user, so the save goes on under a new one");
    forgottenUser = userId;
    Register(done);
  });
}

void Account::LoginWithUserId(const std::string& userId, LoginDone action) {
  context.scene.log.Info("使用userId登录服务器->" + Masked(userId));
  context.Get<ServerService>().LoginWithUserId(userId, [this, action](int code, std::optional<UserInfo> user) {
    if (user) {
      if (m_user && m_user->Userid == user->Userid) user->ChannelUserInfo = m_user->ChannelUserInfo;
      OnServerLoginFinished(*user);
    }
    if (action) action(code, user);
  });
}

void Account::UserUidRegister(LoginDone onRegisterCompleted) {
  if (IsUserRegistered()) {
    context.scene.log.Info("用户已注册，无需重复注册");
    return onRegisterCompleted(kRefusedHere, m_user);
  }
  Register(std::move(onRegisterCompleted));
}

void Account::Register(LoginDone done) {
  awaitingRegistration.push_back(std::move(done));
  if (awaitingRegistration.size() > 1) return;
  context.Get<ServerService>().UserUidRegister([this](int code, const std::optional<UserInfo>& user) {
    const std::vector<LoginDone> callers = std::exchange(awaitingRegistration, {});
    const std::string forgotten = std::exchange(forgottenUser, "");
    if (user) {
      context.scene.log.Info("用户注册成功->" + Masked(user->Userid));
      auto transaction = context.store.Transaction();
      if (!forgotten.empty()) MoveSave(forgotten, user->Userid);
      loggedInUserInfo = user;
      SaveUserIdIfFirstLogin(user->Userid);
      SetLastLoggedInUserInfo(user);
      if (!forgotten.empty()) context.messages.SendMessage(ProConst::MESSAGE_USER_REPLACED);
      transaction.Commit();
      UserData fields = forgotten.empty() ? UserData() : NameAndPicture();
      AddProgress(context, fields);
      if (!fields.empty()) {
        context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/false, nullptr);
      }
    } else {
      context.scene.log.WarningOnce(Format("用户注册失败，code->{0}", code));
    }
    for (const LoginDone& caller : callers) caller(code, user);
  });
}

// The channels sign out, since the server no longer knows whose they are. Signing in again binds them to the new user.
void Account::MoveSave(const std::string& forgotten, const std::string& userId) {
  LogoutOfChannels();
  context.Get<ServerService>().SaveUploadCode(forgotten, "");
  if (forgotten == FirstLoginUserId()) {
    SetFirstLoginUserId(userId);
  } else {
    CloudArchiveService::MoveSet(context, forgotten, userId);
  }
}

void Account::SaveUserIdIfFirstLogin(const std::string& userId) {
  if (!FirstLoginUserId().empty()) return;
  context.scene.log.Info("保存DATA_FIRST_LOGIN_USER_ID->" + Masked(userId));
  SetFirstLoginUserId(userId);
}

// A device's first user is not noted here, but where the local set becomes that user's: at a registration or a switch.
void Account::OnServerLoginFinished(UserInfo& userInfo) {
  const std::string before = loggedInUserInfo ? loggedInUserInfo->Userid : "";
  if (before == userInfo.Userid) {
    CopyUserInfo(*loggedInUserInfo, userInfo);
  } else {
    loggedInUserInfo = userInfo;
  }
  SetLastLoggedInUserInfo(loggedInUserInfo);
  TrackerExtension::TrackUserLogin(context, userInfo.Userid);
  context.scene.log.Info(Format("登录完成，code->{0}, userInfo->{1}", kServerOk, ForTheLog(*m_user)));

  if (m_user->ChannelUserInfo) SetNameIfMissing(m_user->ChannelUserInfo->name);
  UserData fields = NameAndPicture();
  AddProgress(context, fields);
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/true, nullptr);
  if (auto& utils = context.Get<SdkUtils>(); utils.IsInitialized) {
    UploadCountry();
  } else {
    awaitingCountry = utils.OnInitialized.On([this] { UploadCountry(); });
  }
  if (before != userInfo.Userid) OnServerAccountChanged.Raise(before, userInfo.Userid);
}

UserData Account::NameAndPicture() const {
  UserData fields;
  fields[ProConst::DATA_USER_NICK_NAME] =
      engine::JsonValue::FromText(Base64Helper::Base64Encode(GetUserNickName(/*base64DeCode=*/true)));
  if (m_user && m_user->ChannelUserInfo && !m_user->ChannelUserInfo->pictureUri.empty()) {
    fields[ProConst::DATA_USER_PICTURE_URI] = engine::JsonValue::FromText(m_user->ChannelUserInfo->pictureUri);
  }
  return fields;
}

void Account::UploadCountry() {
  UserData fields;
  engine::WriteJson(*fields["userData"], NameAndPicture());
  fields["country"] = engine::JsonValue::FromText(context.Get<SdkUtils>().GetGeo());
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/false, /*SaveObjectData=*/true, nullptr);
}

void Account::CopyUserInfo(const UserInfo& source, UserInfo& destination) {
  if (!source.Country.empty()) destination.Country = source.Country;
  if (!source.ChannelUserInfo) return;
  const ChannelUserInfo& from = *source.ChannelUserInfo;
  ChannelUserInfo& to =
      destination.ChannelUserInfo ? *destination.ChannelUserInfo : destination.ChannelUserInfo.emplace();
  to.id = from.id;
  to.channel = from.channel;
  if (!from.name.empty()) to.name = from.name;
  if (!from.pictureUri.empty()) to.pictureUri = from.pictureUri;
}

}  // namespace game
