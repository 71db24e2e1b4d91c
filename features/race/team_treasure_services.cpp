#include "features/race/team_treasure_services.h"

#include "backend/halcyra_sdk.h"

namespace game {

void TeamTreasureServices::QueryTeamTreasureInfo(OnReply<Res_TeamTreasureInfo> callback) {
  const std::string userId = SignedInUserId(context);
  if (!userId.empty()) calls.Send(context.Get<HalcyraSdk>().QueryTeamTreasureInfo(userId), callback);
}

void TeamTreasureServices::QueryHistoryTeamTreasureInfo(const std::string& treasureId,
                                                        OnReply<Res_TeamTreasureInfo> callback) {
  const std::string userId = SignedInUserId(context);
  if (!userId.empty()) calls.Send(context.Get<HalcyraSdk>().QueryHistoryTeamTreasureInfo(treasureId, userId), callback);
}

void TeamTreasureServices::CompleteTeamTreasure(const std::string& treasureId,
                                                OnReply<Res_CompleteTeamTreasure> callback) {
  const std::string userId = SignedInUserId(context);
  if (!userId.empty()) calls.Send(context.Get<HalcyraSdk>().CompleteTeamTreasure(treasureId, userId), callback);
}

}  // namespace game
