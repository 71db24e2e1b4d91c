#pragma once

#include <functional>
#include <optional>

#include "data/store/user_data.h"
#include "data/store/user_info.h"
#include "frame/context.h"

namespace game {

// The game's bridge to the backend. Always offline so far.
class ServerService {
 public:
  explicit ServerService(Context& context) : context(context) {}
  virtual ~ServerService() = default;

  virtual void Init() {}

  // None before the first sign-in.
  virtual std::optional<UserInfo> GetUserInfo() { return std::nullopt; }
  // Fetches the launch bundle and then runs `action`; without a user it does neither.
  virtual void FirstStartLaunch(std::function<void()> /*action*/) {}
  // `onCompleted` may be empty.
  virtual void UserSaveCategory(std::function<void(bool saved)> onCompleted) {
    if (onCompleted) onCompleted(false);
  }
  virtual void UserSaveData(const UserData& /*dataDict*/, bool /*isUserData*/, bool /*SaveObjectData*/,
                            std::function<void(bool saved)> onCompleted) {
    if (onCompleted) onCompleted(false);
  }

 protected:
  Context& context;
};

}  // namespace game
