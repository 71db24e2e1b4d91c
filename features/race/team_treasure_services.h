#pragma once

#include "account/identity/server_calls.h"
#include "backend/records/team_events.h"

namespace game {

// The server calls of the team race. Without a user they are not made, and `callback` never runs.
class TeamTreasureServices {
 public:
  explicit TeamTreasureServices(Context& context) : context(context), calls(context) {}

  void QueryTeamTreasureInfo(OnReply<Res_TeamTreasureInfo> callback);
  void QueryHistoryTeamTreasureInfo(const std::string& treasureId, OnReply<Res_TeamTreasureInfo> callback);
  void CompleteTeamTreasure(const std::string& treasureId, OnReply<Res_CompleteTeamTreasure> callback);

 private:
  Context& context;
  ServerCalls calls;
};

}  // namespace game
