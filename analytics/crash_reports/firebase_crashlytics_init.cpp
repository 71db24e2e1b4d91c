#include "analytics/crash_reports/firebase_crashlytics_init.h"

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/store/user_info.h"

namespace game {
namespace {

constexpr const char* kCrashReports = "CrashReports";

}  // namespace

void FirebaseCrashlyticsInit::Start() {
  engine::Platform& platform = context.scene.devices.platform;
  const engine::Platform::Value status = platform.Call(kCrashReports, "checkDependencies");
  if (!engine::Platform::IsTrue(status)) {
    const std::string reason = engine::Platform::TextOf(status);
    return context.scene.log.Error(
        engine::Format("Could not resolve all Firebase dependencies: {0}", reason.empty() ? "Unavailable" : reason));
  }
  platform.Call(kCrashReports, "setFatal", {true});
  logging = context.scene.log.written.On([this](auto level, auto line) { OnLogMessageReceived(level, line); });
  SetUserId();
  FollowUser();
}

void FirebaseCrashlyticsInit::FollowUser() {
  if (!logging) return;
  userChanges = context.messages.AddMsgListener(ProConst::MESSAGE_USER_ID_UPDATE, [this] { SetUserId(); });
}

void FirebaseCrashlyticsInit::SetUserId() {
  const std::optional<UserInfo> user =
      context.store.GetGlobalObjectData<std::optional<UserInfo>>(ProConst::DATA_LAST_LOGIN_USER);
  if (user && !user->Userid.empty()) context.scene.devices.platform.Call(kCrashReports, "setUserId", {user->Userid});
}

void FirebaseCrashlyticsInit::OnLogMessageReceived(engine::LogLevel level, std::string_view condition) {
  constexpr const char* kPrefixes[] = {"", "Warning: ", "Log: "};  // by level
  const std::string_view* trace = context.scene.log.FailedIn();
  Write(std::string(trace ? "Exception: " : kPrefixes[static_cast<int>(level)]).append(condition));
  if (trace) Write(engine::Format("  in {0}", *trace));
}

void FirebaseCrashlyticsInit::Write(std::string line) {
  context.scene.devices.platform.Call(kCrashReports, "log", {std::move(line)});
}

}  // namespace game
