// The launch bundle, and who gets which part of it.

#include "account/identity/server_calls.h"
#include "account/identity/server_service.h"
#include "account/identity/strategy_info_services.h"
#include "analytics/tracker.h"
#include "backend/halcyra_sdk.h"
#include "engine/core/scene.h"
#include "frame/hooks.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

LaunchParams MakeLaunchParams() {
  using namespace Constants;
  return {.keyList = {launch_key_1_server_time, launch_key_2_top, launch_key_3_email, launch_key_4_strategy,
                      launch_key_6_team_info},
          .topCategoryList = {top_category_global, top_category_local, top_category_friend_fb, top_category_team,
                              top_category_team_local}};
}

ServerTime ServerClockAt(int64_t unixMilliseconds) {
  return engine::AddSeconds(ServerTime{{FromUnixMilliseconds(unixMilliseconds).ticks}}, kServerZoneSeconds);
}

}  // namespace

void ServerService::FirstStartLaunch(std::function<void(bool succeeded)> action) {
  if (!userInfo) return context.scene.log.Warning("用户未注册，更新数据失败");
  routines.Run(Launch(std::move(action)));
}

engine::Routine ServerService::Launch(std::function<void(bool succeeded)> action) {
  const std::string userId = userInfo->Userid;
  const LaunchParams wanted = MakeLaunchParams();
  const int64_t askedInStep = context.scene.clock.Steps();
  const auto reply = co_await context.Get<HalcyraSdk>().Launch(userId, wanted);
  launchAskedInStep = askedInStep;  // Another launch may be under way.
  // The features save what they are handed, so it must not arrive in another user's set.
  const bool usable = reply && reply->code == kServerOk && context.store.IsOpenSetOf(userId);
  if (usable) HandOver(*reply);
  context.Get<Tracker>().TrackEvent(usable ? "server_resource_success" : "server_resource_fail", {});
  if (action) action(usable);
  context.hooks.launchEnded();
}

void ServerService::HandOver(const Res_Launch& launch) {
  context.hooks.launched(launch);
  context.time.SetServerTime(ServerClockAt(launch.serverTime));
  if (launch.userStrategyList) {
    for (const UserStrategy& strategy : *launch.userStrategyList) {
      context.scene.log.Info(
          engine::Format("策略数据  {0} {1}", strategy.id, engine::Join(strategy.strategyInfoList, " ")));
    }
    auto& strategies = context.Get<StrategyInfoServices>();
    strategies.SetUserStrategies(*launch.userStrategyList, context.time.GetDateTime());
    strategies.SendUserStrategies();
  }
}

}  // namespace game
