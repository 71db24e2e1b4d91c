#include "account/identity/test_channel_login.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr const char* kUserKey = "TestLoginChannelUserInfo";
constexpr double kLoginSeconds = 1;

}  // namespace

void TestChannelLogin::Login() {
  routines.Run(engine::After(kLoginSeconds, [this] {
    const ChannelUserInfo user = TestUserInfo();
    if (user.id.empty() || user.channel.empty())
      return OnLoginCompleted.Raise("Test Userinfo is Invalid.", std::nullopt);
    Store(ChannelUserInfo{.id = user.id, .channel = user.channel});
    OnLoginCompleted.Raise("", GetUserInfo());
  }));
}

std::optional<ChannelUserInfo> TestChannelLogin::GetUserInfo() const {
  return context.store.GetGlobalObjectData<std::optional<ChannelUserInfo>>(kUserKey);
}

ChannelUserInfo TestChannelLogin::TestUserInfo() const {
  return context.scene.assets.Settings<ChannelUserInfo>("TestChannelLogin");
}

void TestChannelLogin::Store(const std::optional<ChannelUserInfo>& user) {
  context.store.SaveGlobalObjectData(kUserKey, user);
}

}  // namespace game
