#pragma once

#include "account/identity/channel_account.h"
#include "frame/context.h"
#include "frame/time/end_timer.h"

namespace game {

// Signs in to the backend, again and again until it works, and then fetches the launch data, which a running game asks
// for again on each new day of UTC, when events begin. The player sees nothing of it.
class ServerLogin {
 public:
  explicit ServerLogin(Context& context);

  // Call it at each start, even one in place, and after a sign-in that failed between two users. Replies to earlier
  // requests are then ignored.
  void Start();

 private:
  void LogIn();
  void OnFirstLogin(const UserInfo& user);
  void RetryLater(int code);
  void Launch();
  // The callback does nothing once another start has begun.
  auto InThisStart(auto callback) {
    return [this, start = starts, callback](const auto&... answer) {
      if (start == starts) callback(answer...);
    };
  }

  Context& context;
  int starts = 0;
  double launchRetrySeconds = 0;
  EndTimer nextDay;
  // When it asks again. If all games did so at once, the server would be busy.
  const int secondsAfterMidnight;
};

}  // namespace game
