#pragma once

#include <string>
#include <vector>

#include "account/identity/channel_account.h"
#include "account/identity/result_codes.h"
#include "frame/context.h"
#include "frame/store/user_data.h"

namespace game {

// Knows the player's user on the backend, signs in and out, and changes to another user.
//
// The device's first user keeps the local set of the save store; any other has a set of its own. A user is stored as
// the last or the first one only if their set is open, so that a start never finds a user without a save.
class Account {
 public:
  static constexpr int kChannelFailed = -1111, kUnusableArchive = -5;

  explicit Account(Context& context) : context(context) {}

  // Restores the last user at the start.
  void SetLastLoggedInUserInfo();
  // Registers the channels, and gives a player who has none a nickname.
  void Init();

  // The last user as stored. In the middle of a switch, `m_user` is already the new one.
  std::optional<UserInfo> LastLoggedInUserInfo() const;
  void SetLastLoggedInUserInfo(std::optional<UserInfo> user);
  const std::optional<UserInfo>& GetLastLoggedInUserInfo() const { return m_user; }
  // The user who logged in during this run.
  const std::optional<UserInfo>& LoggedInUserInfo() const { return loggedInUserInfo; }
  bool IsServerLogin() const { return loggedInUserInfo.has_value(); }
  bool IsUserRegistered() const { return m_user && !m_user->Userid.empty(); }
  // Empty if there is none.
  std::string FirstLoginUserId() const;
  void SetFirstLoginUserId(const std::string& userId);

  std::string GetUserNickName(bool base64DeCode) const;
  void SetUserNickName(const std::string& userNickName);

  // Null if there is none.
  IChannelAccount* GetChannelAccount(const std::string& channel) const;
  IChannelAccount* GetCurrentChannelAccount() const { return ChannelAccountOf(loggedInUserInfo); }
  // Empty if no channel is signed in.
  std::string GetLoginChannelName() const;
  bool IsLogin(const std::string& channel) const;
  bool IsAvailable(const std::string& channel) const;

  // Logging in: account_login.cpp. If the server no longer knows the user, the save goes on under a new one.
  void MakeTheFirstLogin(LoginDone onLoginFinished);
  void LoginWithUserId(const std::string& userId, LoginDone action);
  void UserUidRegister(LoginDone onRegisterCompleted);
  static void CopyUserInfo(const UserInfo& source, UserInfo& destination);

  // Changing the user: account_switch.cpp. After a sign-in the caller goes on with `OverrideCloudArchive`, and then
  // restarts the game. If the sign-in or the archive fails, it calls `CancelSignIn`.
  void LoginWithChannel(const std::string& channel, LoginDone onCompleted);
  void LoginWithChannelInfo(const ChannelUserInfo& info, LoginDone onLoginFinished);
  void UserSaveChannelUserInfo(const ChannelUserInfo& channelUserInfo);
  // Opens the new user's set, and replaces its content by the cloud archive if that wins.
  void OverrideCloudArchive(const std::optional<UserInfo>& oldUserInfo, const UserInfo& newUserInfo,
                            CodeDone onCompleted);
  // Goes back to the device's first user.
  void Logout();
  void LogoutWithChannel(const std::string& channel);
  // After a failed sign-in: keeps or restores the user whose save is open.
  void CancelSignIn(const std::string& channel);
  void LogoutAll();
  void DeleteCurrentAccount(TextDone deleteCompleted);
  // Deletes the user's save and signs everybody out. An empty id stands for a player who never had one. Call it only at
  // the player's own wish.
  void Discard(const std::string& userId);

  std::optional<UserInfo> m_user;  // who signed in last, in this run or an earlier one
  // Raised with the old user's id, which is empty at the first login of a run, and the new user's.
  engine::Event<const std::string&, const std::string&> OnServerAccountChanged;
  LoginCompleted OnChannelLoginCompleted;

 private:
  void CreateChannelAccount(const std::string& channel, IChannelAccount& channelAccount);
  IChannelAccount* ChannelAccountOf(const std::optional<UserInfo>& user) const;
  void SetNameIfMissing(const std::string& name);

  void LoginOrRenew(const std::string& userId, LoginDone done);
  void Register(LoginDone done);
  void MoveSave(const std::string& forgotten, const std::string& userId);
  void OnServerLoginFinished(UserInfo& userInfo);
  void SaveUserIdIfFirstLogin(const std::string& userId);
  UserData NameAndPicture() const;
  void UploadCountry();

  void OnChannelLoginCompletedEvent(const std::string& error, const std::optional<ChannelUserInfo>& info);
  void BindChannelUser(const ChannelUserInfo& info);
  LoginDone Finish(const ChannelUserInfo& info);
  void CompleteSignIn(int code, const std::optional<UserInfo>& user);
  void OnChannelUserInfoChanged(const std::optional<ChannelUserInfo>& info);
  bool AddChannelUserInfo(UserData& userData, const ChannelUserInfo& channelUserInfo);
  int InternalOverrideCloudArchive(const std::string& oldUserId, const std::string& newUserid,
                                   const std::optional<UserData>& userData);
  void LogoutOfChannels();
  void ReturnToFirstUser();

  Context& context;
  std::optional<UserInfo> loggedInUserInfo;
  engine::OrderedMap<std::string, IChannelAccount*> channelAccounts;
  std::vector<engine::Hold> channelListeners;
  LoginDone onThirdAccountLoginCompletedAction;
  std::vector<LoginDone> awaitingRegistration;  // not empty while one is under way
  std::string forgottenUser;                    // whose save the user under registration will get
  engine::Hold awaitingCountry;
};

}  // namespace game
