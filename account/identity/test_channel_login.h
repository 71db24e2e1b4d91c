#pragma once

#include "account/identity/channel_account.h"
#include "engine/core/routines.h"
#include "frame/context.h"

namespace game {

// The testers' channel. It signs in the user of assets/settings/TestChannelLogin.json, and is never offered to players.
class TestChannelLogin final : public IChannelAccount {
 public:
  static constexpr const char* kChannel = "test";

  explicit TestChannelLogin(Context& context) : context(context), routines(context.scene) {}

  // Empty if no test user is set.
  std::string Channel() const { return TestUserInfo().channel; }

  bool IsLogin() const override { return GetUserInfo().has_value(); }
  void Login() override;
  void Logout() override { Store(std::nullopt); }
  bool IsAvailable() const override { return false; }
  std::optional<ChannelUserInfo> GetUserInfo() const override;

 private:
  ChannelUserInfo TestUserInfo() const;
  void Store(const std::optional<ChannelUserInfo>& user);

  Context& context;
  engine::Routines routines;
};

}  // namespace game
