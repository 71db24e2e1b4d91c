#pragma once

#include <string>
#include <string_view>

#include "engine/core/log.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace game {

// Copies the log into the trail of the crash reports, and marks them with the signed-in user.
class FirebaseCrashlyticsInit {
 public:
  explicit FirebaseCrashlyticsInit(Context& context) : context(context) {}

  // Call it once per run. If the reporter is not available, nothing is reported.
  void Start();
  // Call it again after each restart, which removes all message listeners.
  void FollowUser();

 private:
  void SetUserId();
  void OnLogMessageReceived(engine::LogLevel level, std::string_view condition);
  void Write(std::string line);

  Context& context;
  engine::Hold logging;
  Subscription userChanges;
};

}  // namespace game
