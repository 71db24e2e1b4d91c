#pragma once

#include <string_view>

#include "account/identity/channel_account.h"
#include "frame/context.h"

namespace game {

// Sign in with Apple, through the native agent "AppleSignIn".
class AppleLogin final : public IChannelAccount {
 public:
  static constexpr const char* kChannel = "apple";

  explicit AppleLogin(Context& context) : context(context) {}

  // Asks whether the device supports it, and whether the stored user's credential is still valid.
  void Start();

  bool IsLogin() const override { return available && !AppleUserId().empty(); }
  void Login() override;
  void Logout() override { SetAppleUserId(""); }
  bool IsAvailable() const override { return available; }
  std::optional<ChannelUserInfo> GetUserInfo() const override;

 private:
  std::string AppleUserId() const;
  void SetAppleUserId(const std::string& id);
  void OnAnswer(std::string_view method, std::string_view text);
  void OnSignedIn(std::string_view credential);

  Context& context;
  bool available = false;
  engine::Hold listening;
  engine::Hold awaited;  // while a sign-in is under way
};

}  // namespace game
