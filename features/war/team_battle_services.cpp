#include "features/war/team_battle_services.h"

#include "backend/halcyra_sdk.h"

namespace game {

void TeamBattleServices::QueryUserTeamData(OnReply<Res_QueryUserTeamData> action) {
  const std::string userId = SignedInUserId(context);
  if (!userId.empty()) calls.Send(context.Get<HalcyraSdk>().QueryUserTeamData(userId), action);
}

void TeamBattleServices::QueryTeamBattleInfo(OnReply<Res_TeamBattleInfo> action) {
  const std::string userId = SignedInUserId(context);
  if (!userId.empty()) calls.Send(context.Get<HalcyraSdk>().QueryTeamBattleInfo(userId), action);
}

void TeamBattleServices::QueryHistoryTeamBattleInfo(const std::string& treasureId, OnReply<Res_TeamBattleInfo> action) {
  const std::string userId = SignedInUserId(context);
  if (!userId.empty()) calls.Send(context.Get<HalcyraSdk>().QueryHistoryTeamBattleInfo(treasureId, userId), action);
}

}  // namespace game
