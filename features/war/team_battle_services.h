#pragma once

#include "account/identity/server_calls.h"
#include "backend/records/team_events.h"

namespace game {

// The server calls of the team war. Without a user they are not made, and `action` never runs.
class TeamBattleServices {
 public:
  explicit TeamBattleServices(Context& context) : context(context), calls(context) {}

  void QueryUserTeamData(OnReply<Res_QueryUserTeamData> action);
  void QueryTeamBattleInfo(OnReply<Res_TeamBattleInfo> action);
  void QueryHistoryTeamBattleInfo(const std::string& treasureId, OnReply<Res_TeamBattleInfo> action);

 private:
  Context& context;
  ServerCalls calls;
};

}  // namespace game
