#include "home/loading/server_login.h"

#include <algorithm>

#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "engine/core/format.h"
#include "engine/core/json.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/constants/topics.h"
#include "frame/messages/message_center.h"
#include "frame/time/time_mgr.h"
#include "frame/time/windows.h"

namespace game {
namespace {

constexpr double kRetrySeconds = 10, kMaxRetrySeconds = 300;

}  // namespace

ServerLogin::ServerLogin(Context& context)
    : context(context), nextDay(context.time), secondsAfterMidnight(context.scene.looks.Whole(60, 660)) {}

void ServerLogin::Start() {
  ++starts;
  launchRetrySeconds = kRetrySeconds;
  nextDay.Stop();
  LogIn();
}

void ServerLogin::LogIn() {
  const auto loggedIn = [this](int code, const std::optional<UserInfo>& user) {
    if (code != kServerOk) return RetryLater(code);
    if (user) OnFirstLogin(*user);
  };
  context.Get<Account>().MakeTheFirstLogin(InThisStart(loggedIn));
}

void ServerLogin::RetryLater(int code) {
  context.scene.log.Info(engine::Format("登录失败->{0}, 10s后尝试重新登录服务器", code));
  context.time.ContinueOffline();
  const auto retry = [this] {
    context.scene.log.Info("尝试重新登录服务器");
    LogIn();
  };
  context.time.SetTimeout(kRetrySeconds, InThisStart(retry));
}

// The launch data depends on the player's category, so one that the server knows already is brought up to date first.
void ServerLogin::OnFirstLogin(const UserInfo& user) {
  context.scene.log.Info("首次登录成功");
  if (user.UserData.empty()) return context.time.ContinueOffline();
  bool knowsCategory = false;
  context.scene.log.Guard("the user data of the sign-in", [&] {
    knowsCategory = engine::json::Member(*engine::JsonValue::Parse(user.UserData), "userCategory") != nullptr;
  });
  auto& server = context.Get<ServerService>();
  if (knowsCategory) return server.UserSaveCategory(InThisStart([this](bool) { Launch(); }));
  server.UserSaveCategory({});
  Launch();
}

// Asks until the launch data has come, but less and less often: teams, contests and seasons depend on it.
void ServerLogin::Launch() {
  const auto launched = [this](bool succeeded) {
    context.time.ContinueOffline();
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
    if (succeeded) {
      launchRetrySeconds = kRetrySeconds;
      return nextDay.At(DailyWindow(context.time.GetUtcDateTime(), secondsAfterMidnight).end, [this] { Launch(); });
    }
    context.time.SetTimeout(launchRetrySeconds, InThisStart([this] { Launch(); }));
    launchRetrySeconds = std::min(2 * launchRetrySeconds, kMaxRetrySeconds);
  };
  context.Get<ServerService>().FirstStartLaunch(InThisStart(launched));
}

}  // namespace game
