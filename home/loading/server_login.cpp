#include "home/loading/server_login.h"

#include <algorithm>

#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "engine/core/format.h"
#include "engine/core/json.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/messages/message_center.h"
#include "frame/pro_const.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

constexpr double kRetrySeconds = 10, kLongestRetrySeconds = 300;

// Teams, contests and seasons hang on the launch data, and a game may run for days. So if the answer is lost, it asks
// again, less and less often.
void FirstStartLaunch(Context& context, double retrySeconds = kRetrySeconds) {
  context.Get<ServerService>().FirstStartLaunch([&context, retrySeconds] {
    context.time.GoOnWithoutServer();
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
    if (context.time.IsServerTime()) return;
    context.time.SetTimeout(retrySeconds, [&context, retrySeconds] {
      if (!context.time.IsServerTime()) FirstStartLaunch(context, std::min(2 * retrySeconds, kLongestRetrySeconds));
    });
  });
}

// The launch data depends on the player's category, so one that the server knows already is brought up to date first.
void OnFirstLogin(Context& context, const UserInfo& user) {
  context.scene.log.Info("首次登录成功");
  if (user.UserData.empty()) return context.time.GoOnWithoutServer();
  bool knowsCategory = false;
  context.scene.log.Guard("the user data of the sign-in", [&] {
    knowsCategory = engine::json::Member(*engine::JsonValue::Parse(user.UserData), "userCategory") != nullptr;
  });
  auto& server = context.Get<ServerService>();
  if (knowsCategory) return server.UserSaveCategory([&context](bool) { FirstStartLaunch(context); });
  server.UserSaveCategory({});
  FirstStartLaunch(context);
}

void RetryLater(Context& context, int code) {
  context.scene.log.Info(engine::Format("登录失败->{0}, 10s后尝试重新登录服务器", code));
  context.time.GoOnWithoutServer();
  context.time.SetTimeout(kRetrySeconds, [&context] {
    if (context.Get<Account>().IsServerLogin()) return;
    context.scene.log.Info("尝试重新登录服务器");
    StartServerLogin(context);
  });
}

}  // namespace

void StartServerLogin(Context& context) {
  context.Get<Account>().MakeTheFirstLogin([&context](int code, const std::optional<UserInfo>& user) {
    if (code != kServerOk) return RetryLater(context, code);
    if (user) OnFirstLogin(context, *user);
  });
}

}  // namespace game
