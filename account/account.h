#pragma once

#include <functional>
#include <optional>
#include <string>

#include "data/store/user_info.h"
#include "frame/context.h"

namespace game {

// Result codes of calls to the backend.
inline constexpr int kServerOk = 200;
inline constexpr int kNoConnection = -1;

using LoginDone = std::function<void(int code, const std::optional<UserInfo>& user)>;

// The sign-in channel of testers.
namespace TestChannelLogin {
// Empty if there is none.
inline std::string Channel() { return ""; }
}  // namespace TestChannelLogin

// Who the player is to the backend. There is no backend yet, so every sign-in fails.
class Account {
 public:
  explicit Account(Context& context) : context(context) {}
  virtual ~Account() = default;

  virtual void SetLastLoggedInUserInfo();
  // Gives a player who has none a nickname.
  virtual void Init();

  std::string GetUserNickName(bool base64Decode) const;
  const std::optional<UserInfo>& LastLoggedInUserInfo() const { return m_user; }

  virtual bool IsServerLogin() { return false; }
  virtual bool IsAvailable(const std::string& /*channel*/) { return false; }
  virtual bool IsLogin(const std::string& /*channel*/) { return false; }
  // Empty if no channel is signed in.
  virtual std::string GetLoginChannelName() { return ""; }

  virtual void MakeTheFirstLogin(LoginDone done) { done(kNoConnection, std::nullopt); }
  virtual void LoginWithChannel(const std::string& /*channel*/, LoginDone done) { done(kNoConnection, std::nullopt); }
  virtual void LogoutWithChannel(const std::string& /*channel*/) {}
  virtual void DeleteCurrentAccount(std::function<void(int code, const std::string& userId)> done) {
    done(kNoConnection, "");
  }
  // Settles the local save between the two users.
  virtual void OverrideCloudArchive(const std::optional<UserInfo>& /*previous*/,
                                    const std::optional<UserInfo>& /*next*/, std::function<void(int code)> done) {
    done(kNoConnection);
  }

  std::optional<UserInfo> m_user;  // who signed in last, in this run or an earlier one
  bool NeedRestartGame = false;

 protected:
  Context& context;
};

}  // namespace game
