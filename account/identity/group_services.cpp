#include "account/identity/group_services.h"

#include "account/identity/server_service.h"
#include "backend/halcyra_sdk.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

// Returns the milliseconds since 1970, by the date's own clock. A half is rounded to the nearest even number.
int64_t Milliseconds(engine::DateTime date) {
  constexpr int64_t kUnit = engine::kTicksPerMillisecond;
  const int64_t whole = date.ticks / kUnit, rest = date.ticks % kUnit;
  const bool up = 2 * rest > kUnit || (2 * rest == kUnit && whole % 2 == 1);
  return whole + up - engine::kUnixEpochTicks / kUnit;
}

template <class Reply, class Action>
engine::Routine Report(Pending<Reply> request, Action action) {
  const std::optional<Reply> reply = co_await request;
  if (action) action(reply);
}

// Runs `action` without a reply. No request is sent during a switch of users: the score is still the old user's, and
// the name the new one's.
template <class Action>
engine::Routine Refuse(Action action) {
  co_await engine::NextStep{};
  if (action) action(std::nullopt);
}

}  // namespace

void GroupServices::GroupJoin(engine::DateTime startTime, engine::DateTime endTime, const std::string& data,
                              int category, GroupAction action, int level, double Delay) {
  const std::optional<UserInfo> user = context.Get<ServerService>().GetUserInfo();
  if (!user) return;
  if (!context.store.IsOpenSetOf(user->Userid)) return void(routines.Run(Refuse(std::move(action))));
  const auto late = std::make_shared<bool>(false);
  if (Delay >= 0) DelayTime(Delay, [late] { *late = true; });
  const GroupAction judge = [late, action = std::move(action)](const std::optional<Res_GroupInfo>& reply) {
    if (action) action(*late ? Res_GroupInfo{.code = Constants::code_100} : reply);
  };
  const JoinGroupParams params{user->Userid, Milliseconds(startTime), Milliseconds(endTime), data, category, level};
  routines.Run(Report(context.Get<HalcyraSdk>().GroupJoin(params), judge));
}

void GroupServices::GroupQuery(const std::string& groupId, int category, GroupAction action) {
  routines.Run(Report(context.Get<HalcyraSdk>().GroupQuery(groupId, category), std::move(action)));
}

void GroupServices::GroupQueryByCode(int64_t startTime, int64_t endTime, int category, GroupAction action) {
  const std::optional<UserInfo> user = context.Get<ServerService>().GetUserInfo();
  if (!user) return;
  const QueryGroupByCodeParams params{user->Userid, startTime, endTime, category};
  routines.Run(Report(context.Get<HalcyraSdk>().GroupQueryByCode(params), std::move(action)));
}

void GroupServices::GroupSaveData(const std::string& groupId, const std::string& data, int category,
                                  SaveAction action) {
  const std::optional<UserInfo> user = context.Get<ServerService>().GetUserInfo();
  if (!user) return;
  if (!context.store.IsOpenSetOf(user->Userid)) return void(routines.Run(Refuse(std::move(action))));
  routines.Run(
      Report(context.Get<HalcyraSdk>().GroupSaveData(user->Userid, groupId, data, category), std::move(action)));
}

void GroupServices::DelayTime(double delay, std::function<void()> action) {
  routines.Run(engine::After(delay, [this, delay, action = std::move(action)] {
    context.scene.log.Warning(engine::Format("{0}秒后调用", delay));
    action();
  }));
}

}  // namespace game
