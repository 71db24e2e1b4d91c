/*
 * Queries team battles and team treasures, current or past, completes a treasure and reads a
 * user's team data. Each method puts its ids into a record and lets Call post it. None of them
 * passes checks, so empty ids are not caught here.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

struct Req_QueryTeamBattleInfo {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId); }
};

// A past battle is named by its battleId, which goes out ahead of userId.
struct Req_QueryHistoryTeamBattleInfo {
  std::string battleId, userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, battleId, userId); }
};

struct Req_QueryTeamTreasureInfo {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId); }
};

struct Req_QueryHistoryTeamTreasureInfo {
  std::string treasureId, userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, treasureId, userId); }
};

// The fields are declared treasureId first, to match the braces in CompleteTeamTreasure, but Wire
// writes userId first. Reordering the fields would swap the two ids without a compile error.
struct Req_CompleteTeamTreasure {
  std::string treasureId, userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, treasureId); }
};

struct Req_QueryUserTeamData {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId); }
};

}  // namespace

Pending<Res_TeamBattleInfo> HalcyraSdk::QueryTeamBattleInfo(const std::string& userId) {
  return Call<Res_TeamBattleInfo>("v1/queryTeamBattleInfo", Req_QueryTeamBattleInfo{userId});
}

// Gives the same reply type as QueryTeamBattleInfo, so a caller can handle current and past
// battles alike.
Pending<Res_TeamBattleInfo> HalcyraSdk::QueryHistoryTeamBattleInfo(const std::string& battleId,
                                                                   const std::string& userId) {
  return Call<Res_TeamBattleInfo>("v1/queryHistoryTeamBattleInfo", Req_QueryHistoryTeamBattleInfo{battleId, userId});
}

Pending<Res_TeamTreasureInfo> HalcyraSdk::QueryTeamTreasureInfo(const std::string& userId) {
  return Call<Res_TeamTreasureInfo>("v1/queryTeamTreasureInfo", Req_QueryTeamTreasureInfo{userId});
}

// Shares its reply type with QueryTeamTreasureInfo in the same way.
Pending<Res_TeamTreasureInfo> HalcyraSdk::QueryHistoryTeamTreasureInfo(const std::string& treasureId,
                                                                       const std::string& userId) {
  return Call<Res_TeamTreasureInfo>("v1/queryHistoryTeamTreasureInfo",
                                    Req_QueryHistoryTeamTreasureInfo{treasureId, userId});
}

Pending<Res_CompleteTeamTreasure> HalcyraSdk::CompleteTeamTreasure(const std::string& treasureId,
                                                                   const std::string& userId) {
  return Call<Res_CompleteTeamTreasure>("v1/completeTeamTreasure", Req_CompleteTeamTreasure{treasureId, userId});
}

// Sends the same two values as the current battle and treasure queries; only the path selects the
// data.
Pending<Res_QueryUserTeamData> HalcyraSdk::QueryUserTeamData(const std::string& userId) {
  return Call<Res_QueryUserTeamData>("v1/queryUserTeamData", Req_QueryUserTeamData{userId});
}

}  // namespace game
