#pragma once

#include <optional>
#include <string>

#include "engine/core/event.h"
#include "frame/store/user_info.h"

namespace game {

// On success the error text is empty and there is a record.
using LoginCompleted = engine::Event<const std::string&, const std::optional<ChannelUserInfo>&>;
using ChannelUserInfoChanged = engine::Event<const std::optional<ChannelUserInfo>&>;

// A sign-in outside the game's backend, whose user can be bound to a user of the backend.
class IChannelAccount {
 public:
  virtual ~IChannelAccount() = default;

  virtual bool IsLogin() const = 0;
  // Ends with `OnLoginCompleted`.
  virtual void Login() = 0;
  virtual void Logout() = 0;
  virtual bool IsAvailable() const = 0;
  virtual std::optional<ChannelUserInfo> GetUserInfo() const = 0;

  LoginCompleted OnLoginCompleted;
  ChannelUserInfoChanged OnChannelUserInfoChanged;
};

namespace ChannelUtils {

inline bool IsLoginWithChannel(const std::optional<ChannelUserInfo>& userInfo, const std::string& channel) {
  return userInfo && userInfo->channel == channel;
}

}  // namespace ChannelUtils
}  // namespace game
