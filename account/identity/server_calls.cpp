#include "account/identity/server_calls.h"

#include <algorithm>

#include "account/identity/server_service.h"
#include "frame/store/data_mgr.h"
#include "frame/text/utility.h"
#include "frame/time/time_mgr.h"

namespace game {

// During a switch nobody counts as signed in, since the open set is still the old user's.
std::string SignedInUserId(const Context& context) {
  const auto& user = context.Get<ServerService>().GetUserInfo();
  return user && context.store.IsOpenSetOf(user->Userid) ? user->Userid : "";
}

std::string OwnPublicId(const Context& context) {
  const std::string userId = SignedInUserId(context);
  return userId.empty() ? "" : DidorEzir::Utility::GetMD5Hash(userId);
}

engine::UtcTime ServerNow(const Context& context) {
  return context.time.IsServerTime() ? context.time.GetUtcServerTime() : context.time.GetUtcDateTime();
}

engine::UtcTime FromUnixMilliseconds(int64_t milliseconds) {
  constexpr int64_t kLast = (engine::kLastTick - engine::kUnixEpochTicks) / engine::kTicksPerMillisecond;
  return {{engine::kUnixEpochTicks + std::clamp<int64_t>(milliseconds, 0, kLast) * engine::kTicksPerMillisecond}};
}

void UploadUserField(const Context& context, const std::string& name, const engine::JsonValue& value) {
  const UserData fields{{name, value}};
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/true, nullptr);
}

}  // namespace game
