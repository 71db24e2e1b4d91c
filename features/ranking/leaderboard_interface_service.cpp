#include "features/ranking/leaderboard_interface_service.h"

#include "backend/halcyra_sdk.h"
#include "engine/core/scene.h"
#include "features/ranking/names.h"
#include "frame/constants/topics.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {

void LeaderboardInterfaceService::Init() {
  topInfos = context.store.GetObjectData<PlayerLists>(ProConst::LEADERBOARD_DATA);
  teamTopInfos = context.store.GetObjectData<decltype(teamTopInfos)>(ProConst::LEADERBOARD_TEAM_DATA);
}

void LeaderboardInterfaceService::SetLeaderboardService(const TopInfoDictionary& topInfoDictionary,
                                                        const TeamTopInfoDictionary& teamTopInfoDictionary,
                                                        int refreshSecond) {
  refresh = false;
  topInfos.clear();
  for (const auto& [category, rows] : topInfoDictionary) {
    std::vector<TopInfo>& list = topInfos[category];
    for (const entry::TopInfo& row : rows) list.push_back({row.encryptUserId, row.topData, row.teamName});
  }
  teamTopInfos.clear();
  for (const auto& [category, rows] : teamTopInfoDictionary) {
    std::vector<TeamTopInfo>& list = teamTopInfos[category];
    for (const entry::TeamTopInfo& row : rows) list.push_back({row});
  }

  auto transaction = context.store.Transaction();
  context.store.SaveObjectData(ProConst::LEADERBOARD_DATA, topInfos);
  context.store.SaveObjectData(ProConst::LEADERBOARD_TEAM_DATA, teamTopInfos);
  transaction.Commit();
  period.After(refreshSecond, [this] { refresh = true; });
}

void LeaderboardInterfaceService::CacheQueryTopInfo() {
  using namespace Constants;
  const engine::Log& log = context.scene.log;
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return log.Info("用户未注册，更新数据失败");
  const std::vector all{top_category_global, top_category_local, top_category_friend_fb, top_category_team,
                        top_category_team_local};
  calls.Send(context.Get<HalcyraSdk>().QueryTopInfo(userId, all), [this, &log](const auto& reply) {
    const std::string code = reply ? engine::ToText(reply->code) : "";
    if (!Succeeded(reply)) return log.Info("缓存排行榜失败，code->" + code);
    SetLeaderboardService(reply->topInfoDictionary, reply->teamTopInfoDictionary, reply->refreshSecond);
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
    log.Info("缓存排行榜成功，code->" + code);
  });
}

}  // namespace game
