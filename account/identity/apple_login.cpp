#include "account/identity/apple_login.h"

#include "account/identity/account.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "engine/system/platform.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr const char* kAgent = "AppleSignIn";
constexpr const char* kAppleUserIdKey = "Apple-User-Id";

struct Credential {
  struct Name {
    std::string nickname;
    void Fields(auto& f) { f("nickname", nickname); }
  };
  std::string user;
  Name fullName;
  void Fields(auto& f) { f("user", user), f("fullName", fullName); }
};

}  // namespace

void AppleLogin::Start() {
  engine::Platform& platform = context.scene.devices.platform;
  available = platform.kind == engine::PlatformKind::IOS &&
              platform.Call(kAgent, "isSupported") == engine::Platform::Value(true);
  if (!available) return context.scene.log.Info("apple login is unavailable.");
  listening = platform.answered.On([this](std::string_view object, std::string_view method, std::string_view text) {
    if (object == "AppleLogin") OnAnswer(method, text);
  });
  // Signs out of an account that isn't bound to the player's user, as after a kill during the sign-in. Otherwise the
  // progress would look safe.
  if (IsLogin() && !GetUserInfo()) Logout();
  if (IsLogin()) platform.Call(kAgent, "getCredentialState", {AppleUserId()});
}

void AppleLogin::Login() {
  if (!available) return OnLoginCompleted.Raise("当前Apple登录不可用", std::nullopt);
  awaited = GlobalLoadingUIForm::Wait(context, [this] { OnAnswer("OnSignInError", "Abandoned The player left."); });
  context.scene.devices.platform.Call(kAgent, "signIn", {/*fullName=*/true, /*email=*/true});
}

// The text of an error is the name of its code, a space, and the message.
void AppleLogin::OnAnswer(std::string_view method, std::string_view text) {
  const engine::Log& log = context.scene.log;
  if (method == "OnSignedIn" || method == "OnSignInError") {
    // A player who didn't wait for it keeps the current user.
    if (!awaited) return log.Info("An answer from Apple came too late");
    awaited.End();
  }
  if (method == "OnSignedIn") {
    OnSignedIn(text);
  } else if (method == "OnSignInError") {
    log.Warning(engine::Format("Sign in with Apple failed {0}", text));
    OnLoginCompleted.Raise(std::string(engine::Split(text, ' ')[0]), std::nullopt);
  } else if (method == "OnCredentialsRevoked") {
    log.Info("Received revoked callback " + engine::MaskedIn(std::string(text), AppleUserId()));
    Logout();
  } else if (method == "OnCredentialState") {
    if (text == "Revoked" || text == "NotFound") Logout();
  } else if (method == "OnCredentialStateError") {
    log.Warning(engine::Format("Error while trying to get credential state {0}", text));
    Logout();
  }
}

void AppleLogin::OnSignedIn(std::string_view credential) {
  Credential read;
  context.scene.log.Guard("a credential", [&] { read = engine::FromJson<Credential>(credential); });
  if (read.user.empty()) return OnLoginCompleted.Raise("InvalidResponse", std::nullopt);
  context.scene.log.Info("Sign in with Apple success " + engine::Masked(read.user));
  SetAppleUserId(read.user);
  OnLoginCompleted.Raise("", ChannelUserInfo{.name = read.fullName.nickname, .id = read.user, .channel = kChannel});
}

std::optional<ChannelUserInfo> AppleLogin::GetUserInfo() const {
  const std::optional<UserInfo>& user = context.Get<Account>().m_user;
  return user ? user->ChannelUserInfo : std::nullopt;
}

std::string AppleLogin::AppleUserId() const { return context.store.GetGlobalObjectData<std::string>(kAppleUserIdKey); }

void AppleLogin::SetAppleUserId(const std::string& id) { context.store.SaveGlobalObjectData(kAppleUserIdKey, id); }

}  // namespace game
