#pragma once

#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "features/teams/events/team_event_points.h"

namespace game {

// `Join`: it is offered, but the team's battle has not been entered. `PullStage`: the server's result is awaited.
enum class RegimentalWarfareEnum { None = 0, Join = 1, Open = 2, PullStage = 3, Reward = 4 };

enum class RegimentalWarfareScrollViewEnum { TeamRanking = 1, PersonalRanking = 2 };

// A member of the player's team.
struct RegimentalWarfareInfo {
  std::string UD5Id;
  int RegimentalWarfareNum = 0;
  std::string UserNickName;  // in Base64
  engine::DateTime PassCheckVip;
  std::string HeadName;

  void Fields(auto& f) {
    f("UD5Id", UD5Id), f("RegimentalWarfareNum", RegimentalWarfareNum), f("UserNickName", UserNickName);
    f("PassCheckVip", PassCheckVip), f("HeadName", HeadName);
  }
};

struct RegimentalWarfareTeamInfo {
  std::string teamId, name, logo;
  int contribution = 0;
  void Fields(auto& f) { f("teamId", teamId), f("name", name), f("logo", logo), f("contribution", contribution); }
};

struct RegimentalWarfareData {
  engine::UtcTime endTime;
  int racingActivityNum = 0;  // the player's points, as the device has counted them
  int notUploaded = 0;
  UnsentTeamPoints unsent;
  std::string treasureId;       // the battle
  bool canBeCollected = false;  // A change of team ends both counting and rewards.
  RegimentalWarfareEnum regimentalWarfareEnum = RegimentalWarfareEnum::None;
  std::vector<RegimentalWarfareInfo> teamMemberList;  // both the best first
  std::vector<RegimentalWarfareTeamInfo> globalList;
  std::string teamID;

  void Fields(auto& f) {
    f("endTime", endTime), f("racingActivityNum", racingActivityNum), f("notUploaded", notUploaded),
        f("unsent", unsent);
    f("treasureId", treasureId), f("canBeCollected", canBeCollected), f("regimentalWarfareEnum", regimentalWarfareEnum);
    f("teamMemberList", teamMemberList), f("globalList", globalList), f("teamID", teamID);
  }
};

}  // namespace game
